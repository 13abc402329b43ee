#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

// The ids of the swords that a battle has left.
std::vector<int> FoundSwords(const BattleBattleApi::RResult& inResult);
// Each tells its story. What is to have changed when the screen comes back, the action does. False, and at once,
// without any sword.
Task<bool> PlayFoundSwords(BattleBattleApi::RResult inResult, std::function<void()> inBehindStory,
                           CancellationToken inToken);

}
