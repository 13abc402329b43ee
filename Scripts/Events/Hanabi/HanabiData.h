#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/ControllerHanabi.h"

namespace Morvek {

// A sortie for fireworks points. A settlement counts its rewards for the player as soon as it comes.
class HanabiData final : public EventData {
public:
    bool UseHanabiItem = false; // which brings more rare enemies
    int AddPoint = 0;           // of the last battle
    int HanabiPoint = 0;
    int AchievePoint = 0; // the target that the last battle has reached, or 0
    Maybe<ControllerHanabi::RSettleUp> SettleUp;

    bool HasSettleUpPoint() const { return SettleUp && SettleUp->takeout && SettleUp->takeout->point > 0; }
    bool HasAchievePoint() const { return AchievePoint != 0; }

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void TakeSettleUp(Maybe<ControllerHanabi::RSettleUp> inSettleUp);
};

}
