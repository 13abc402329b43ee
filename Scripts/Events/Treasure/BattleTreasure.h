#pragma once

#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

namespace Morvek {

// A battle of the treasure hunt: its orbs and instruments are added to those on the map's panel. They are not the
// player's before the way home, so that nothing is counted here.
class BattleTreasure final : public BattleEvent {
    COMPONENT(BattleTreasure, BattleEvent)
protected:
    void chooseJsonCategory(const std::string& inKey, const JsonValue& inValue) override;
    void setRewardInfo(const JsonValue&) override { m_areDropsCounted = true; }
};

}
