#pragma once

#include "Scripts/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// The power event adds nothing to a battle.
class BattlePower final : public BattleEvent {
    COMPONENT(BattlePower, BattleEvent)
};

}
