#pragma once

#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// Where the quest top opens. Without an era or a map, on those that the player has chosen last in that mode.
struct QuestTopArguments final : SceneArguments {
    explicit QuestTopArguments(Morvek::SallyType inSallyType, std::optional<int> inEpisodeId = {},
                               std::optional<int> inFieldId = {}, bool inIsGoingToFieldContent = false,
                               bool inIsParallelPastFinish = false)
        : SallyType(inSallyType), EpisodeId(inEpisodeId), FieldId(inFieldId),
          IsGoingToFieldContent(inIsGoingToFieldContent), IsParallelPastFinish(inIsParallelPastFinish)
    {
    }

    const Morvek::SallyType SallyType;
    const std::optional<int> EpisodeId;
    const std::optional<int> FieldId;
    const bool IsGoingToFieldContent; // on the era's list of maps
    const bool IsParallelPastFinish;  // back from a finished map there: the scene fades in slowly
};

}
