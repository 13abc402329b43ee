#pragma once

#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

// The search adds nothing to a survey's battle.
class BattleTempoEdo final : public BattleResearch {
    COMPONENT(BattleTempoEdo, BattleResearch)
};

}
