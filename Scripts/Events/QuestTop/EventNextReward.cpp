/*
 * Finds the nearest floor above the current one among the event's rewards and writes its number
 * and its items into two texts.
 */
#include "Scripts/Events/QuestTop/EventNextReward.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/QuestTop/EventReward.h"

namespace Morvek {

VIEW(EventNextReward, m_nextRewardPointsText, m_nextRewardItemsText)

void EventNextReward::SetFromEventLayer(const std::string& inNextRewardLayerText, int inCurrentEventLayer,
                                        const std::vector<int>& inPossessionItemList)
{
    std::vector<EventReward> ahead = EventReward::OfFloors(inPossessionItemList);
    // The current floor counts as reached: at 30, rewards of 10 and 30 go and those of 50 stay.
    std::erase_if(ahead, [=](const EventReward& reward) { return reward.Point <= inCurrentEventLayer; });
    if (ahead.empty())
        return GetGameObject().SetActive(false);

    std::string names;
    for (const EventReward& reward : ahead) {
        // This relies on the table listing floors in rising order, with the rewards of one floor
        // side by side.
        if (reward.Point != ahead.front().Point)
            break;
        if (reward.ItemNum > 0)
            names += (names.empty() ? "" : "、") + reward.NameText();
    }
    m_nextRewardPointsText->SetText(Format(inNextRewardLayerText, ahead.front().Point));
    m_nextRewardItemsText->SetText(names);
}

}
