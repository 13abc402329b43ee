#pragma once

#include "Scripts/Battle/Driver/BattleBase.h"

namespace Morvek {

// The drivers of sorties that add nothing to a battle.
class BattleNormal final : public BattleBase {
    COMPONENT(BattleNormal, BattleBase)
};

class BattleParallelPast final : public BattleBase {
    COMPONENT(BattleParallelPast, BattleBase)
};

}
