/*
 * Runs the power event's map where it differs from the common one: in finds that are told by a
 * popup, and in starting the same map again. isEventItem picks out such finds; MapSquareProcess
 * counts them and plays the icon effect, and showSquareEventIconAfter decides on the popup. Other
 * squares go the base's way.
 */
#include "Scripts/Events/Power/QuestMapPowerNew.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

std::optional<std::string> QuestMapPowerNew::orientationLink() const { return std::string(LinkParams::Events::Power); }

// True also means that m_forwardApi is there, and the callers read its rewards without another
// check.
bool QuestMapPowerNew::isEventItem() const
{
    return getCategory(CurrentSquareId) == BattleData::TILE_ITEM && m_forwardApi
        && m_forwardApi->item_effect == EVENT_ITEM_POPUP;
}

// No sword tells of such a find, and so nobody else counts it.
Task<> QuestMapPowerNew::MapSquareProcess(CancellationToken inToken)
{
    if (!isEventItem())
        return QuestMapEventNew::MapSquareProcess(inToken);
    // The base's processing is skipped for these finds, so the drops are counted here.
    for (const ControllerSally::RReward& find : m_forwardApi->reward)
        CurrentSortie::CountDrop(find.item_id, find.item_type, find.item_num);
    return playIconResourceEffect(false, true, inToken);
}

Task<> QuestMapPowerNew::showSquareEventIconAfter(CancellationToken inToken)
{
    // A square already in the sortie's History gets no popup and is left to the base.
    const bool isNewItem = isEventItem() && !Contains(m_sallyData->History, CurrentSquareId);
    return isNewItem ? showResourceRewardReceiveItemsPopup(inToken)
                     : QuestMapEventNew::showSquareEventIconAfter(inToken);
}

Task<> QuestMapPowerNew::showResourceRewardReceiveItemsPopup(CancellationToken inToken) const
{
    std::vector<RewardContentData> finds;
    for (const ControllerSally::RReward& find : m_forwardApi->reward) {
        finds.emplace_back(find.item_id, find.item_type, find.item_num,
                           CommonItemManager::GetItemName(find.item_id, find.item_type),
                           CommonItemManager::GetItemDescription(find.item_type, find.item_id), false);
    }
    return RewardReceivePopupUtil::ShowResourceRewardReceiveItemsPopup(std::move(finds), inToken);
}

Task<> QuestMapPowerNew::SendEventSally(CancellationToken inToken)
{
    // The linked source is a local of this coroutine, so it lives until Begin has ended. Returning
    // Begin's task without awaiting it would destroy the source too early.
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await m_nextSortie->Begin({}, true, linked.Token());
}

}
