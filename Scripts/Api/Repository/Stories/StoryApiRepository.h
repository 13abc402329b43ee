#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The steps of the story that the login brings. Neither operation blocks the screen.
class StoryApiRepository {
public:
    // They were shown, with these scenes and for this sword.
    static Task<> Update(const std::vector<int>& inStoryIdArray, CancellationToken inToken,
                         const std::optional<std::vector<int>>& inSceneArray = {}, std::optional<int> inSwordId = {});
    // The reply is a StorySallyApi. Both values are sent, or none.
    static Task<JsonValue> Sally(CancellationToken inToken, std::optional<int> inForceBattleStatus = {},
                                 std::optional<int> inSelectSwordId = {});
};

}
