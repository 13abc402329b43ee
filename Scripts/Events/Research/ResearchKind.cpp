/*
 * Gives all surveys their shared answers: the component types for the earlier map and the battle,
 * and a reward list that takes the points of field from the event's record.
 */
#include "Scripts/Events/Research/ResearchKind.h"

#include "Scripts/Events/Research/BattleResearch.h"
#include "Scripts/Events/Research/Earlier/QuestMapResearch.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"

namespace Morvek {

const ComponentType* AbstractResearchKind::EarlierMap() const { return &QuestMapResearch::StaticType(); }

const ComponentType* AbstractResearchKind::BattleDriver() const { return &BattleResearch::StaticType(); }

void AbstractResearchKind::ListRewards(EventRewardListArguments& outList, const SallyApi::REvent& inEvent) const
{
    outList.TakePointsOfField(inEvent);
}

}
