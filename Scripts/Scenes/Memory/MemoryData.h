#pragma once

#include "Scripts/Common/Memories/MemoryItemData.h"
#include "Scripts/Records/Stories/MemoryApi.h"

namespace Morvek {

struct MemoryCount {
    int Count = 0;    // of scenes that are open
    int MaxCount = 0; // also those that aren't listed before they are open
};

// The scenes of one list, in the order of their numbers.
struct MemoryList {
    std::vector<MemoryItemData> Entries;
    MemoryCount Count;
};

// All lists of the memory scene, from its one reply.
struct MemoryData {
    static constexpr int COMMON_STORY_CATEGORY_ID = 0;
    static constexpr int DEFAULT_SELECT_CATEGORY_ID = 1;

    explicit MemoryData(const MemoryApi& inReply);

    MemoryList SceneDataList;
    std::map<int, MemoryList> EventSceneDataDic; // by sheet
    std::map<int, MemoryList> StorySceneDataDic; // by category; empty until the player has seen a story
    MemoryList ParallelPastSceneDataList;        // empty likewise
};

}
