#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// The fireworks event adds nothing to a battle: ResultHanabi shows its points.
class BattleHanabi final : public BattleEvent {
    COMPONENT(BattleHanabi, BattleEvent)
};

}
