#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

// Each sword that a battle has left tells its story. False, and at once, without any.
Task<bool> PlayFoundSwords(BattleBattleApi::RResult inResult, CancellationToken inToken);

}
