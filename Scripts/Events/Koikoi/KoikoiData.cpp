#include "Scripts/Events/Koikoi/KoikoiData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

EventSettings::SettingsColumnForKoikoi settings()
{
    return EventMasterTable::GetSettings<EventSettings::SettingsColumnForKoikoi>();
}

}

int KoikoiData::MaxKoikoiCount() { return settings().max_koikoi_count; }

std::string KoikoiData::PointUpItemName() const
{
    return CommonItemManager::GetItemName(PointUpItem->consumable_id, ItemType::CONSUMABLES);
}

std::string KoikoiData::PointItemName() { return settings().point.name; }

std::string KoikoiData::OrientationLink() const { return std::string(LinkParams::Events::KoiKoi); }

std::vector<int> KoikoiData::HandCardIds() const
{
    std::vector<int> cardIds;
    for (const auto& [type, hand] : Hands) {
        for (const int cardId : hand.card_ids)
            AddOnce(cardIds, cardId);
    }
    return cardIds;
}

void KoikoiData::setWay(const auto& inReply)
{
    SquareDic = inReply.square;
    Next = inReply.next;
    NextCardDic = inReply.next_cards;
    MapDic = inReply.map;
}

void KoikoiData::setSortie(const auto& inReply)
{
    setWay(inReply);
    Hands = inReply.hands;
    RemainMoveCount = inReply.remain_move_count;
    KoikoiCount = inReply.koikoi_count;
    PointUpItem = inReply.point_up_item;
}

void KoikoiData::setAddMap(OrderedMap<int, std::vector<int>>& ioTarget,
                           const OrderedMap<int, std::vector<int>>& inMap) const
{
    for (const auto& [squareId, targets] : inMap) {
        if (!MapDic.Contains(squareId))
            ioTarget.Set(squareId, targets);
    }
}

void KoikoiData::SetEventStartParameter(const SallyEventSallyApi& inReply)
{
    const auto& koikoi = *inReply.koikoi;
    setSortie(koikoi);
    FirstCardId = koikoi.first_card_id;
    EventData::SetEventStartParameter(inReply);
}

void KoikoiData::SetEventAdvancingParameter(const SallyEventForwardApi& inReply)
{
    FirstCardId = 0;
    CompleteHandDic = {};
    FadeInSquareIdDic = {};
    AddMapDic = {};
    SquareDic = inReply.koikoi->square;
    RemainMoveCount = inReply.koikoi->remain_move_count;
    EventData::SetEventAdvancingParameter(inReply);
}

void KoikoiData::SetEventReturnParameter(const SallyEventResumeApi& inReply)
{
    const auto& koikoi = *inReply.koikoi;
    setSortie(koikoi);
    Point = koikoi.point;
    IsKoikoi = koikoi.is_koikoi;
    EventData::SetEventReturnParameter(inReply);
}

void KoikoiData::SetEventBattleParameter(const BattleBattleApi& inReply)
{
    const BattleBattleApi::RKoikoi& koikoi = *inReply.koikoi;
    IsWon = inReply.result->rank != BattleData::Rank::Lose;
    if (inReply.result->drop_reward)
        DropReward = *inReply.result->drop_reward;
    setAddMap(AddMapDic, koikoi.map);
    setWay(koikoi);
    Hands = koikoi.hands;
    EnemyPoint = koikoi.enemy_point;
    HandPoint = koikoi.hand_point;
    AddPoint = koikoi.add_point;
    Point = koikoi.point;
    BanishCardNum = koikoi.banish_card_num;
    AddCards = koikoi.add_cards.value_or();
    CompleteHandDic = koikoi.complete_hands;
    HandEffectsDic = koikoi.hand_effects;
    IsKoikoi = koikoi.is_koikoi;
    SettleUp = koikoi.settle_up;
}

void KoikoiData::SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply)
{
    if (inReply.koikoi)
        SettleUp = inReply.koikoi->settle_up;
}

void KoikoiData::SetKoikoiParameter(const SallyKoikoiApi& inReply)
{
    setAddMap(FadeInSquareIdDic, inReply.map);
    setWay(inReply);
    RemainMoveCount = inReply.remain_move_count;
    KoikoiCount = inReply.koikoi_count;
}

void KoikoiData::SetHomeDiscardEventParameter(const HomeDiscardEventApi::RKoikoi& inReply)
{
    SettleUp = inReply.settle_up;
    Hands = inReply.hands;
    PointUpItem = inReply.point_up_item;
}

}
