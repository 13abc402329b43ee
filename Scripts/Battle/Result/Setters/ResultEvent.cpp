/*
 * Tells whether the quest map opens its menu after an event battle, and sends the event's return
 * when the party goes home.
 */
#include "Scripts/Battle/Result/Setters/ResultEvent.h"

#include "Scripts/Api/Repository/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

// Without a quest map the answer is no.
bool ResultEvent::IsEventReturnToMap() const { return m_questmap && m_questmap->IsMenuAfterBattle(); }

Task<> ResultEvent::HomeSallyProcess(CancellationToken inToken)
{
    if (!m_arguments->Finish().is_finish) // otherwise the battle has ended the sortie already
        co_await SallyApiRepository::SallyEventReturn(inToken);
}

}
