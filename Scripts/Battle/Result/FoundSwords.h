#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

// The swords that a battle has left, each with its story. False, and at once, without any.
Task<bool> PlayFoundSwords(BattleBattleApi::RResult inResult, CancellationToken inToken);

}
