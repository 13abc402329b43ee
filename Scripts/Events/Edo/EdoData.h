#pragma once

#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"

namespace Morvek {

// A free search. What an empty square holds, the server decides when it is entered.
class EdoData final : public EventData {
public:
    static constexpr int KeyItemId = ItemData::ID_BOX_KEY;

    using IncidentType = ControllerFreesearch::IncidentType;
    using enum ControllerFreesearch::IncidentType;

    bool IsFinish = false;
    int Movement = 0;
    int KeyNum = 0;              // found in this sortie
    OrderedMap<int, int> Square; // of the squares that were entered: their incidents
    std::vector<int> Next;
    std::vector<int> CanMoved; // all that the points are enough for
    Maybe<ControllerSally::RCost> Cost;
    Maybe<SallyEventForwardApi::RFreesearch::RIncident> Incident;
    Maybe<ControllerFreesearch::RSettleUp> SettleUp;
    int BonusKeyNum = 0, BonusMovement = 0; // of the last battle
    ControllerFreesearch::RMovementRecoverItem MovementRecoverItem;
    std::string SallyItemName; // of the special pass, if one was used

    static std::string KeyItemName();
    bool IsSpecialSallyItem() const { return !SallyItemName.empty(); }
    bool CheckCanMovement() const { return Movement > 0; }
    bool CanUsePlum() const { return MovementRecoverItem.limit > 0; }
    bool CheckCanMoveByPlum() const { return !CheckCanMovement() && CanUsePlum(); }
    int TakeOut() const { return SettleUp ? SettleUp->takeout : 0; }
    int Total() const { return SettleUp ? SettleUp->total : 0; }

    std::string OrientationLink() const override;
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetUpdateRecoveryMovementParameter(const SallyRecoveryMovementApi& inReply);

private:
    void takeRecoverItem(const ControllerFreesearch::RMovementRecoverItem& inItem);
};

}
