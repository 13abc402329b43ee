/*
 * Chooses the line-up effect for a battle of a survey by looking at the map's event data for a
 * sword who joins.
 */
#include "Scripts/Events/Research/BattleResearch.h"

#include "Scripts/Battle/Driver/IBattleMap.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectResearchJoin.h"
#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

VIEW(BattleResearch)

Shared<BattleEffectMemberContent> BattleResearch::getMemberContentClass()
{
    const Shared<Counted> record = QuestMapClass->GetEventData();
    // A cast to a reference throws if the map holds another event's data.
    const auto& entry = dynamic_cast<ResearchData&>(*record).EntrySwordInfo;
    if (!entry || entry->sword.IsEmpty())
        return BattleEvent::getMemberContentClass();
    // The first sword of the entry is the one welcomed.
    return Make<BattleEffectResearchJoin>(BattleTurnDataClass, entry->sword.First().second.serial_id);
}

}
