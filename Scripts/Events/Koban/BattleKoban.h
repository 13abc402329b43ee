#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// The gold-coin event adds nothing to a battle: ResultKoban shows its coins.
class BattleKoban final : public BattleEvent {
    COMPONENT(BattleKoban, BattleEvent)
};

}
