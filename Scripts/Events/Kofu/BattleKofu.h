#pragma once

#include "Scripts/Events/Research/BattleResearch.h"

namespace Morvek {

// The defence adds nothing to a survey's battle.
class BattleKofu final : public BattleResearch {
    COMPONENT(BattleKofu, BattleResearch)
};

}
