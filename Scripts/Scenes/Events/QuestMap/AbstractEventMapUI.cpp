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
    const std::vector<CommonPopupData> warnings = SortieQuestions::BeforeGoingOn(fighting, isWounded);

    if (warnings.empty())
        inContinueAction();
    if (isWounded && std::exchange(inIsFirstInjuryAdv, false))
        co_await AdvManager::PlayAdv(Make<AdvInjuryWarningData>(*party.at(0)), inToken);
    for (const CommonPopupData& warning : warnings) {
        if (co_await onShowWarningPopup(warning, &warning == &warnings.back(), inContinueAction, inToken))
            break;
    }
    co_return inIsFirstInjuryAdv;
}

Task<bool> AbstractEventMapUI::onShowWarningPopup(CommonPopupData inWarning, bool inIsLast, Action inContinueAction,
                                                  CancellationToken inToken)
{
    const bool isAgreed = co_await CommonPopupManager::Instance()->Ask(inWarning, inToken);
    if (isAgreed && inIsLast)
        inContinueAction();
    co_return !isAgreed;
}

}
