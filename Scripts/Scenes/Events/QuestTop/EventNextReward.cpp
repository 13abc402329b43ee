/*
 * Finds the nearest reward the player has yet to reach and writes its threshold and its items.
 * Both entry points fetch a list from EventReward, let showNextItems filter it and fill in the
 * items, and then word the threshold their own way.
 */
#include "Scripts/Scenes/Events/QuestTop/EventNextReward.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"

namespace Morvek {

VIEW(EventNextReward, m_nextRewardPointsText, m_nextRewardItemsText)

void EventNextReward::SetFromEventLayer(const std::string& inNextRewardLayerText, int inCurrentEventLayer,
                                        const std::vector<int>& inPossessionItemList)
{
    if (const auto floor = showNextItems(EventReward::OfFloors(inPossessionItemList), inCurrentEventLayer))
        m_nextRewardPointsText->SetText(Format(inNextRewardLayerText, *floor));
}

void EventNextReward::SetFromEventPoints(int inCurrentPoints, int inPointId, const std::string& inUnit,
                                         bool inIsCountDown, const std::vector<int>& inPossessionItemList)
{
    // With 300 points and the next reward at 500, counting down gives 200 and otherwise 300.
    if (const auto points = showNextItems(EventReward::OfPoints(inPointId, inPossessionItemList), inCurrentPoints))
        m_nextRewardPointsText->SetText(Format(LocalizationKeys::EVENT::COMMON::NEXT_REWARD_BUBBLE,
                                               inIsCountDown ? *points - inCurrentPoints : inCurrentPoints, inUnit));
}

std::optional<int> EventNextReward::showNextItems(std::vector<EventReward> inRewards, int inReached)
{
    // A reward exactly at the reached value counts as had, so it goes too.
    std::erase_if(inRewards, [=](const EventReward& reward) { return reward.Point <= inReached; });
    if (inRewards.empty()) {
        GetGameObject().SetActive(false);
        return {};
    }
    // The front is the nearest only because the table's rows are taken to rise by points; the loop
    // below likewise needs equal ones side by side.
    const int next = inRewards.front().Point;
    std::string names;
    for (const EventReward& reward : inRewards) {
        if (reward.Point != next)
            break;
        // An owned reward without a replacement has an ItemNum of 0. Its floor still counts as the
        // next one, but no name is added.
        if (reward.ItemNum > 0)
            LocalizeStringUtil::AppendToList(names, reward.NameText());
    }
    m_nextRewardItemsText->SetText(names);
    return next;
}

}
