#pragma once

#include "Scripts/Player/Sortie/EventData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"

namespace Morvek {

// One sortie for flower cards, as the server tells it. Hands go by their ids in EventKoikoiHandMaster.
class KoikoiData final : public EventData {
public:
    enum HandType { INOSHIKACHO = 10 };
    using HandRecoverEffectType = ControllerKoikoi::HandRecoverEffectType;
    using enum ControllerKoikoi::HandRecoverEffectType;

    // ---- The way. What is new on the board since the last step is told apart.
    OrderedMap<int, int> SquareDic; // categories
    std::vector<int> Next;
    OrderedMap<int, ControllerKoikoi::RNextCards> NextCardDic;      // by square
    OrderedMap<int, std::vector<int>> MapDic;                       // from each square the squares it leads to
    OrderedMap<int, std::vector<int>> AddMapDic, FadeInSquareIdDic; // after a battle, and after the choice to go on
    int RemainMoveCount = 0;

    // ---- The cards.
    OrderedMap<int, ControllerKoikoi::RHands> Hands;
    int KoikoiCount = 0;
    bool IsKoikoi = false; // the player has to go on or finish
    int FirstCardId = 0;   // dealt at the start for the point-up item, until the first step
    Maybe<ControllerKoikoi::RPointUpItem> PointUpItem;
    int Point = 0;

    // ---- The last battle.
    int EnemyPoint = 0, HandPoint = 0, AddPoint = 0;
    bool IsWon = true;
    int BanishCardNum = 0;
    BattleBattleApi::RKoikoi::RAddCards AddCards;
    OrderedMap<int, ControllerKoikoi::RCompleteHand> CompleteHandDic;
    OrderedMap<int, int> HandEffectsDic;              // percent, by HandRecoverEffectType
    std::vector<ControllerSally::RReward> DropReward; // of the last one whose reply lists them
    Maybe<ControllerKoikoi::RSettleUp> SettleUp;

    static int MaxKoikoiCount();
    bool IsMaxKoikoiCount() const { return KoikoiCount == MaxKoikoiCount(); }
    int EnemyLevel() const { return KoikoiCount + 1; }
    bool IsSpecialSally() const { return PointUpItem.has_value(); }
    bool IsSelectNextSquare() const { return Next.size() > 1; }
    bool IsBossResult() const { return AddCards.card_id == 0; }
    bool IsBossSelectResult() const { return IsBossResult() && BanishCardNum > 0; }
    bool HasTakeOutPoint() const { return SettleUp && SettleUp->takeout && SettleUp->takeout->base_point > 0; }
    bool IsPointSettled() const { return SettleUp && SettleUp->takeout && SettleUp->takeout->point > 0; }
    bool IsFirstCardEffect() const { return FirstCardId > 0; }
    bool IsJustCompletedHand(int inHandType) const { return CompleteHandDic.Contains(inHandType); }
    std::vector<int> HandCardIds() const; // of all hands, each once
    std::string PointUpItemName() const;  // with one in use
    static std::string PointItemName();   // of what the sortie collects

    std::string OrientationLink() const override;
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetKoikoiParameter(const SallyKoikoiApi& inReply);
    void SetHomeDiscardEventParameter(const HomeDiscardEventApi::RKoikoi& inReply);

private:
    void setWay(const auto& inReply);
    void setSortie(const auto& inReply);
    void setAddMap(OrderedMap<int, std::vector<int>>& ioTarget, const OrderedMap<int, std::vector<int>>& inMap) const;
};

}
