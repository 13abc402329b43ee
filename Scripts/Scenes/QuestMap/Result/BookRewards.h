#pragma once

#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

// On a map: the rewards of a battle wait there to be presented, and what was dropped is counted, unless that has been
// done.
void BookRewards(const BattleBattleApi::RResult& inResult, bool inAreDropsCounted,
                 const std::function<std::string(const ControllerSally::RReward&)>& inDropText);

}
