/*
 * Runs the map's start flow to its end before movement may begin, and turns the event's cure into
 * the recovery popup's list of items.
 */
#include "Scripts/Events/Research/Earlier/QuestMapResearch.h"

#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

VIEW(QuestMapResearch)

Task<> QuestMapResearch::ReturnToIdle(CancellationToken inToken)
{
    co_await QuestMapCommon->MapStartFlowProcess(inToken);
    AnimatorClass->Param->StartMove();
}

std::vector<int> QuestMapResearch::getSwordRecoverSpecialItemIdList() const
{
    const int itemId = GetEventData<ResearchData>()->RecoverItem->ItemId;
    // Id 0 means no cure, hence an empty list.
    return itemId == 0 ? std::vector<int>() : std::vector {itemId};
}

}
