#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"

namespace Morvek {

struct EventGimmickCardMaster;

// A sortie of the treasure hunt. A settlement counts what it brings home as soon as it comes.
class TreasureData final : public EventData {
public:
    enum CardCategory {
        ePointAcquire = 1,
        eEnemy = 2,
        eTrap = 3,
        eChangedSituation = 4,
        eItemAcquire = 5,
        eInstrumentAcquire = 6
    };
    enum class CardType {
        ePointAcquire = 1,
        eEnemyFound = 2,
        ePlayerRemoved = 3,
        eEquipmentOrBall = 4,
        eLostPoints = 5,
        eStatusChange = 6,
        eItemAcquire = 7,
        eTakeDamage = 8,
        ePointIncrease = 9,
        eInstrumentAcquire = 10
    };
    using TreasureResult = SallyEventForwardApi::RGimmick::RResult;

    OrderedMap<int, SallyEventResumeApi::RGimmick::RCard> CardData; // the deck
    int Draw = 0;                                                   // the last card
    TreasureResult Result;                                          // what it did
    int Bonus = 0;                                                  // orbs of the last battle
    int BonusRate = 0;                                              // what has multiplied them
    int Point = 0;                                                  // orbs held when the sortie was resumed
    bool IsFinish = false;                                          // the battle has ended the hunt
    OrderedMap<int, int> Instrument;                                // held on the way
    Maybe<ControllerTreasure::RPointUpItem> PointUpItem;            // the special item in use
    Maybe<ControllerTreasure::RSettleUp> SettleUp;

    bool IsSpecialSallyItem() const { return PointUpItem.has_value(); }
    const ControllerTreasure::RSettleUp::RTakeOut& TakeOut() const; // all 0 without a settlement
    const EventGimmickCardMaster* DrawnCard() const;                // none before the first
    std::string GetSpecialItemName() const;                         // that the event offers
    std::string GetPointName() const;

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;

private:
    void takeInstruments(const OrderedMap<int, int>& inInstruments);
    void takePointUpItem(Maybe<ControllerTreasure::RPointUpItem> inItem);
    void takeSettleUp(Maybe<ControllerTreasure::RSettleUp> inSettleUp);
};

}
