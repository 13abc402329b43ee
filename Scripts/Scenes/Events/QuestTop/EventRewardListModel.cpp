#include "Scripts/Scenes/Events/QuestTop/EventRewardListModel.h"

#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

using Event = SallyApi::REvent;
using List = EventRewardListArguments;

constexpr auto PNG = AssetPathUtil::TypeEnum::png;

std::vector<int> possessionOf(const auto& inBlock) { return inBlock ? inBlock->possession_item : std::vector<int>(); }

// Answers the id of the event's points.
int takePoints(List& outList, const Event& inEvent)
{
    outList.Point = EventReward::Points(inEvent);
    outList.IconPath = AssetPathUtil::GetAssetbundleMajorEventCommonPath("TextureSprite/PointItem", PNG);
    return EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumnForPointEvent>().point.id;
}

void listFloors(List& outList, const Event& inEvent)
{
    outList.Rewards = EventReward::OfFloors(possessionOf(inEvent.koban));
    outList.Point = EventReward::ClearedFloors(inEvent);
    const auto floors = inEvent.select_layer.begin();
    outList.MaxTotalPoints = floors == inEvent.select_layer.end() ? 0 : floors->second.max;
}

void listByField(List& outList, const Event& inEvent)
{
    outList.Rewards = EventReward::OfPointsInField(takePoints(outList, inEvent), inEvent.now_field);
}

void listBattleSeries(List& outList, const Event& inEvent)
{
    outList.Rewards = EventReward::OfPoints(takePoints(outList, inEvent), possessionOf(inEvent.allout));
    outList.IconPath = AssetPathUtil::GetAssetbundleEventMajorOrSeasonPath("TextureSprite/season_item_icon", PNG);
}

void listFireworks(List& outList, const Event& inEvent)
{
    outList.Rewards = EventReward::OfPoints(takePoints(outList, inEvent), possessionOf(inEvent.hanabi));
}

// By the type of the event.
const std::map<int, void (*)(List&, const Event&)> LISTS {
    {EventConst::KOBAN_TYPE, listFloors},   {EventConst::RENTAISEN_TYPE, listBattleSeries},
    {EventConst::TOSA_TYPE, listByField},   {EventConst::HANABI_TYPE, listFireworks},
    {EventConst::KOIKOI_TYPE, listByField}, {EventConst::KOFU_TYPE, listByField},
};

Task<> showList(Shared<List> inList, CancellationToken inToken)
{
    using Popups = PopupInfoConstants::Events::QuestTop;
    const Ref<EventRewardListPopup> popup = co_await PopupManager::Instance()->Create(
        inList->MaxTotalPoints ? Popups::EVENT_REWARD_LIST_MAX_POINTS : Popups::EVENT_REWARD_LIST, inList, inToken);
    co_await popup->OnCloseAsync(inToken);
}

}

Shared<EventRewardListArguments> EventRewardListModel::CreateArguments() const
{
    const auto kind = LISTS.find(EventMasterTable::GetEventQuestType());
    if (kind == LISTS.end())
        throw std::logic_error("Argumentsを追加して下さい");
    const auto list = Make<List>();
    list->Words = EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumn>().reward_view;
    kind->second(*list, m_event);
    return list;
}

Task<> EventRewardListModel::OpenRewardListPopup(CancellationToken inToken) const
{
    return showList(CreateArguments(), inToken);
}

}
