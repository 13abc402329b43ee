#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// A battle for flower cards is like any other: ResultKoikoi tells what it has brought.
class BattleKoikoi final : public BattleEvent {
    COMPONENT(BattleKoikoi, BattleEvent)
};

}
