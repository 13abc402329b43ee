#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// The free search adds nothing to a battle.
class BattleEdo final : public BattleEvent {
    COMPONENT(BattleEdo, BattleEvent)
};

}
