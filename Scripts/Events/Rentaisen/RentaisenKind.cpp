/*
 * Plugs the series event into the event framework by answering what EventKind asks for: settings
 * type, data, map, battle driver, reward list and the settlement that a home reply can carry. The
 * overrides are const and keep nothing between calls; what has to last goes into the sortie store
 * or the data object made for the popups.
 */
#include "Scripts/Events/Rentaisen/BattleRentaisen.h"
#include "Scripts/Events/Rentaisen/Map/QuestMapRentaisenNew.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/RentaisenResultHelper.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

// The series of battles. Its map shows the results by itself.
class RentaisenKind final : public EventKind {
public:
    using EventKind::EventKind;

    TypeGetter Settings() const override { return TypeOf<EventSettings::SettingsColumnRentaisen>; }
    Shared<EventData> MakeEventData() const override { return Make<RentaisenData>(); }
    Shared<AbstractQuestMapSetter> MakeMap(MapHolder& inMapHolder, const QuestMapArguments& inArguments) const override
    {
        return Make<QuestMapRentaisenNew>(inMapHolder, inArguments.SallyData, inArguments.CurrentEvent);
    }
    const ComponentType* BattleDriver() const override { return &BattleRentaisen::StaticType(); }
    void ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const override
    {
        outList.TakePoints(inEvent, EventReward::PossessionItems(inEvent.allout));
        outList.IconPath = AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath("TextureSprite/season_item_icon",
                                                                               AssetPathUtil::TypeEnum::png);
    }

    // Without one the sortie has ended before its first battle.
    Task<> ShowSettlement(HomeDiscardEventApi inReply, CancellationToken inToken) const override
    {
        // Both levels have to be present; otherwise this returns before the store, the music or
        // the screen has been touched.
        if (!inReply.allout || !inReply.allout->settle_up)
            co_return;
        // The store takes the reply's swords before any popup opens, because the result popup
        // looks swords up in this same store by their serial id.
        CurrentSortie::Store().UpdateData({}, inReply.sword);
        const auto data = Make<RentaisenData>();
        data->SetHomeDiscardEventParameter(inReply);
        MorvekSoundManager::StopBgm();
        co_await RentaisenResultHelper::ShowResultAndRewardPopups(data, {}, inReply.allout->image_id, inToken);
        co_await RentaisenResultHelper::ExitAfterResult(true, inToken);
        co_await Forever(inToken); // home is on its way already
    }
};

// Nothing here refers to this object again: its effect lies in the base constructor, which is
// given the event type.
const RentaisenKind KIND {EventConst::RENTAISEN_TYPE};

}

}
