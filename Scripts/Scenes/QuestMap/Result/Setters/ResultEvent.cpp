/*
 * Holds what the event results share: whether a battle's end leads back to the map, the sentence
 * that explains a return home, and the server call that ends the sortie.
 */
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"

namespace Morvek {

bool ResultEvent::IsEventReturnToMap() const { return m_questmap && m_questmap->IsMenuAfterBattle(); }

// The flag only chooses whom the sentence names. It doesn't tell whether anybody is hurt, so the
// caller must have settled that before.
std::string ResultEvent::injuryText() const
{
    const bool isSecretary = m_resultHolder->Experience->IsSecretarySeriouslyInjured;
    return Format(LocalizationKeys::EVENT::COMMON::INJURY_BACK_HOME,
                  isSecretary ? LocalizationKeys::COMMON::TEXT::SECRETARY.Text()
                              : LocalizationKeys::BATTLE::RESULT::BATTLE_LEADER.Text());
}

Task<> ResultEvent::HomeSallyProcess(CancellationToken inToken)
{
    if (!m_arguments->Finish().is_finish) // otherwise the battle has ended the sortie already
        co_await SallyApiRepository::SallyEventReturn(inToken);
}

}
