/*
 * Gathers what the reward list popup needs and opens it. CreateArguments makes the arguments,
 * takes their wording from the event's settings and hands them to the event's kind, which fills in
 * the rest, with TakePoints or TakePointsOfField at its service. OpenRewardListPopup then picks
 * the view that suits the result.
 */
#include "Scripts/Scenes/Events/QuestTop/EventRewardListModel.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

void EventRewardListArguments::TakePoints(const SallyApi::REvent& inEvent, const std::vector<int>& inPossessionItemList)
{
    // takeCounter does more than answer the id: it also sets Point and IconPath.
    Rewards = EventReward::OfPoints(takeCounter(inEvent), inPossessionItemList);
}

void EventRewardListArguments::TakePointsOfField(const SallyApi::REvent& inEvent)
{
    Rewards = EventReward::OfPointsInField(takeCounter(inEvent), inEvent.now_field);
}

int EventRewardListArguments::takeCounter(const SallyApi::REvent& inEvent)
{
    Point = EventReward::Points(inEvent);
    IconPath =
        AssetPathUtil::GetAssetbundleMajorEventCommonPath("TextureSprite/PointItem", AssetPathUtil::TypeEnum::png);
    return EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumnForPointEvent>().point.id;
}

Shared<EventRewardListArguments> EventRewardListModel::CreateArguments(const SallyApi::REvent& inEvent)
{
    const auto list = Make<EventRewardListArguments>();
    list->Words = EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumn>().reward_view;
    // The kind of the running event decides which rewards are listed; the settings' words are
    // already in place when it is asked.
    EventKind::Of(EventMasterTable::GetEventQuestType()).ListRewards(*list, inEvent);
    return list;
}

Task<> EventRewardListModel::OpenRewardListPopup(const SallyApi::REvent& inEvent, CancellationToken inToken)
{
    using Popups = PopupInfoConstants::Events::QuestTop;
    const Shared<EventRewardListArguments> list = CreateArguments(inEvent);
    // This is no coroutine: the list is complete before the task is returned, so the popup does
    // not need inEvent while it is open.
    return PopupManager::Instance()
        ->Create(list->MaxTotalPoints ? Popups::EVENT_REWARD_LIST_MAX_POINTS : Popups::EVENT_REWARD_LIST, list, inToken)
        .UntilClosed(inToken);
}

}
