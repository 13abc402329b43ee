#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// The power event adds nothing to a battle.
class BattlePower final : public BattleEvent {
    COMPONENT(BattlePower, BattleEvent)
};

}
