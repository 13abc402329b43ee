#pragma once

#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

// The grade adds nothing to a survey's battle.
class BattleJurakudai final : public BattleResearch {
    COMPONENT(BattleJurakudai, BattleResearch)
};

}
