#pragma once

#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

// The moving boss adds nothing to a survey's battle.
class BattleTosa final : public BattleResearch {
    COMPONENT(BattleTosa, BattleResearch)
};

}
