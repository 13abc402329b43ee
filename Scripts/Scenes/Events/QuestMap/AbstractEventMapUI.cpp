/*
 * Asks the player's consent before a sortie is left or continued, and runs the given action only
 * after it. For going on, the party is first reduced to those still fighting, then the leader may
 * speak, and then the warnings are asked.
 */
#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"

namespace Morvek {

VIEW(AbstractEventMapUI)

Task<> AbstractEventMapUI::onPressHomeButton(Action inConfirmAction, CancellationToken inToken)
{
    if (co_await CommonPopupManager::Instance()->Ask(SortieQuestions::BeforeGoingHome(), inToken))
        inConfirmAction();
}

Task<bool> AbstractEventMapUI::onPressContinueButtonProcess(Action inContinueAction, PartyPlace inParty,
                                                            bool inWarnsOfInjury, bool inIsInjured,
                                                            bool inIsFirstInjuryAdv, CancellationToken inToken)
{
    const SwordBaseList party = CurrentSortie::Store().GetSwordsInPartyByPartyId(inParty, true);
    SwordBaseList fighting = party;
    std::erase_if(fighting, [](const auto& sword) { return CurrentSortie::IsDefeated(sword->SerialId); });
    const bool isWounded = inWarnsOfInjury && inIsInjured;
    // The flag is cleared only if there is a wound to warn of; otherwise it stays true for a later
    // battle. The speaker comes from the whole party, so it is the first sword even if that one is
    // defeated.
    if (isWounded && std::exchange(inIsFirstInjuryAdv, false))
        co_await AdvManager::PlayAdv(Make<AdvInjuryWarningData>(*party.at(0)), inToken);
    const std::vector<CommonPopupData> warnings = SortieQuestions::BeforeGoingOn(fighting, isWounded);
    if (co_await CommonPopupManager::Instance()->AskAll(warnings, inToken))
        inContinueAction();
    // Returned also when the player declines, so the leader's speech isn't repeated at the next
    // press.
    co_return inIsFirstInjuryAdv;
}

}
