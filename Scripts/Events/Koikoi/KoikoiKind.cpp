/*
 * Ties the flower card event to its data, map, battle and result classes, and plays the settlement
 * that comes with a HomeDiscardEventApi reply. For that it fills a fresh KoikoiData from the
 * reply, then counts the drops, plays the telop and shows the result, in this order.
 */
#include "Scripts/Events/Koikoi/BattleKoikoi.h"
#include "Scripts/Events/Koikoi/Earlier/KoikoiQuestMap.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Events/Koikoi/Result/KoikoiQuestResult.h"
#include "Scripts/Events/Koikoi/Result/QuestMapRewardKoikoi.h"
#include "Scripts/Events/Koikoi/Result/ResultKoikoi.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKindOf.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"

namespace Morvek {

VIEW(BattleKoikoi)

namespace {

// The event of flower cards.
class KoikoiKind final
    : public EventKindOf<KoikoiData, QuestMapKoikoiNew, ResultKoikoi, EventSettings::SettingsColumnForKoikoi> {
public:
    using EventKindOf::EventKindOf;

    const ComponentType* EarlierMap() const override { return &KoikoiQuestMap::StaticType(); }
    const ComponentType* BattleDriver() const override { return &BattleKoikoi::StaticType(); }
    bool WarnsOfInjuryAfterBattle() const override { return false; }
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override
    {
        outList.TakePointsOfField(inEvent);
    }
    // The reply comes by value, so the coroutine has its own copy for as long as it runs.
    Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const override
    {
        if (!inReply.koikoi)
            co_return;
        const auto data = Make<KoikoiData>();
        data->SetHomeDiscardEventParameter(*inReply.koikoi);
        // Without a SettleUp no drops are counted and the result at the end is left out, but the
        // telop still plays.
        if (data->SettleUp)
            CurrentSortie::CountDrops(data->SettleUp->reward);
        // The item list stays empty; GoHome is what this data tells the telop.
        const auto goHome = Make<QuestMapRewardKoikoiData>(std::vector<QuestMapRewardItemData>(),
                                                           QuestMapRewardKoikoiData::ReturnTypeEnum::GoHome);
        co_await playGoHomeTelop<QuestMapRewardKoikoi>(goHome, inToken);
        if (data->SettleUp)
            co_await KoikoiQuestResult::Play(data, false, inToken);
    }
};

const KoikoiKind KIND {EventConst::KOIKOI_TYPE};

}

}
