#pragma once

#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

// Keys and lanterns add nothing to a survey's battle.
class BattleKumamoto final : public BattleResearch {
    COMPONENT(BattleKumamoto, BattleResearch)
};

}
