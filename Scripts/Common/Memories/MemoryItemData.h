#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class MemoryType { Nomal, Event, Story, ParallelPast };

// One story scene in a list of them. Its id and its event sheet tell its kind; MemoryUtil writes its texts.
struct MemoryItemData {
    static constexpr int STORY_SCENE_ID = 20000, PARALLEL_PAST_SCENE_ID = 30000; // their ids begin after these

    MemoryItemData(int inOrderNumber, int inSceneId, bool inIsOpened, int inEventSceneSheetId)
        : SceneId(inSceneId), EventSceneSheetId(inEventSceneSheetId), OrderNumber(inOrderNumber), IsOpened(inIsOpened)
    {
    }

    bool IsEvent() const { return EventSceneSheetId > 0; }
    bool IsStory() const { return SceneId > STORY_SCENE_ID && SceneId < PARALLEL_PAST_SCENE_ID; }
    bool IsParallelPast() const { return SceneId > PARALLEL_PAST_SCENE_ID; }
    MemoryType Type() const
    {
        if (IsEvent())
            return MemoryType::Event;
        if (IsStory())
            return MemoryType::Story;
        return IsParallelPast() ? MemoryType::ParallelPast : MemoryType::Nomal;
    }

    void SetId(int inEpisodeId, int inFieldId) { EpisodeId = inEpisodeId, FieldId = inFieldId; }

    int SceneId;
    int EventSceneSheetId;
    int OrderNumber;
    std::string Title;
    std::string SwordNames;
    std::string AddSwordNames; // who else is needed
    std::string Episode;
    int EpisodeId = 0; // 0: anywhere
    std::string Field;
    int FieldId = 0;
    std::string Condition;
    std::vector<int> SwordIdList; // whose faces are shown
    bool IsOpened;
    bool IsDescriptionVisible = true; // era, map and condition
    bool IsSelectable = true;
};

}
