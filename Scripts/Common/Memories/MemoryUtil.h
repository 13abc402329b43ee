#pragma once

#include "Scripts/Common/Memories/MemoryItemData.h"

namespace Morvek {

struct SceneDisplayInfoMaster;
struct SceneMaster;

// The texts of the lists of story scenes.
class MemoryUtil {
public:
    // All texts and faces of an entry, as they are before or after it is opened. Its ids are set before.
    static void SetData(MemoryItemData& ioEntry);

    static std::string GetTitleName(const MemoryItemData& inEntry, const SceneDisplayInfoMaster& inInfo);
    static std::string CreateSwordText(std::span<const int> inSwordIds); // 0 is a sword that is kept secret
    static std::string CreateSwordConditionText(std::span<const int> inSwordIds);
    static std::string GetEpisodeName(int inEpisodeId, const SceneDisplayInfoMaster& inInfo);
    static std::string GetFieldName(int inFieldId, const SceneDisplayInfoMaster& inInfo);

    // In the order of their numbers.
    static std::vector<const SceneMaster*> GetExcludeUnreleasedSwordInSceneMasterList();
};

}
