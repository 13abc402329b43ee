/*
 * Decides whether the shown party may set out and reflects that in the start button and the
 * pager's warnings. The button's look and the press both go through currentStatus and judge, so a
 * subclass that overrides judge changes the two together. A fit party is sent on to the screen
 * through a subject, an unfit one goes to refuse. The burnout questions stand apart as static
 * helpers that need no editor.
 */
#include "Scripts/Common/Party/AbstractOutingParty.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Common/Party/PartyWarningPopup.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupController.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/StartButtonWithWarningIcon.h"

namespace Morvek {

VIEW(AbstractOutingParty, m_startButtonWithWarningIcon)

Task<> AbstractOutingParty::InitializeParty(PartyPlace inStartParty, CancellationToken inToken)
{
    co_await AbstractParty::InitializeParty(inStartParty, inToken);
    m_viewpagerParty->CurrentPartyIdObservable().Subscribe(*this, [this](PartyPlace) {
        // Changes behind a black screen or in a hidden pager are skipped; OpenParty updates the
        // status itself when the editor is shown.
        if (!MorvekSceneManager::Instance()->IsBlackScreen() && m_viewpagerParty->IsActiveAndEnabled())
            updateWarningStatus();
    });
    answer(m_startButtonWithWarningIcon->OnStartButtonObservable(), &AbstractOutingParty::onPressStart);
}

void AbstractOutingParty::OpenParty()
{
    // The history may keep this action longer than the editor lives, so it holds a Ref and tests
    // it before sending.
    MorvekHistoryManager::PushAction([self = Ref(this)] {
        if (self)
            self->m_onPressReturnButtonSubject.Send();
    });
    updateWarningStatus();
    updateRightSideButtons(); // the party that was shown last may have set out
    m_header->SetSimpleText(LocalizationKeys::COMMON::PARTY::TITLE_SELECT_PARTY);
}

PartyHelper::PartyStatusResult AbstractOutingParty::currentStatus() const
{
    // Gathered anew at each call from the party data, the event rules and the subclass's outing.
    return {m_swordPartyData->GetParty(m_currentPartyId).PartyStatus,
            m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, false),
            m_eventRules.restrictSwordIdList,
            m_eventRules.isEvent,
            m_eventRules.nowField,
            outing()};
}

AbstractOutingParty::Verdict AbstractOutingParty::judge(const PartyHelper::PartyStatusResult& inStatus)
{
    return {inStatus.IsPartySally(), inStatus.StatusResultTextList};
}

void AbstractOutingParty::updateWarningStatus()
{
    using enum StartButtonWithWarningIcon::ButtonStatus;
    const PartyHelper::PartyStatusResult status = currentStatus();
    const Verdict verdict = judge(status);
    // A sendable party gets the enabled button even if there are reasons. One that can't go is
    // disabled without reasons; with them its button turns grey with a warning, and a press can
    // list them.
    if (verdict.isSendable || verdict.reasons.empty())
        m_startButtonWithWarningIcon->SetStartButtonWithWarningIcon(verdict.isSendable ? Enable : Disable,
                                                                    startButtonColor());
    else
        m_startButtonWithWarningIcon->SetStartButtonWithWarningIcon(GrayOutAndWarning, MorvekColorButtonEnum::GrayOut);
    m_viewpagerParty->SetWarningIconActive(&status, true);
}

void AbstractOutingParty::onPressStart()
{
    // Judged again at the press instead of relying on the button's look, since the party may have
    // changed after the last update.
    Verdict verdict = judge(currentStatus());
    if (verdict.isSendable)
        m_onPressStartButtonSubject.Send(m_currentPartyId);
    else
        refuse(std::move(verdict.reasons));
}

void AbstractOutingParty::refuse(std::vector<std::string> inReasons)
{
    if (!inReasons.empty())
        PopupManager::Instance()->Create(PopupInfoConstants::Scene::PARTY_WARNING,
                                         Make<PartyWarningPopupArguments>(std::move(inReasons)));
}

std::vector<CommonPopupData> AbstractOutingParty::BurnoutQuestions(const SwordBaseList& inSwords,
                                                                   const BurnoutTerms& inTerms)
{
    // A set, so that each kind of fatigue leads to one dialog however many swords share it: three
    // burnt out and one nearly so give two questions, the nearly burnt out first.
    std::set<SwordData::FatigueType> types;
    for (const Shared<SwordBaseData>& sword : inSwords)
        types.insert(SwordData::GetFatigueType(sword->GetFatigue(int(PartyStatusType::Waiting))));

    std::vector<CommonPopupData> dialogs;
    // emplace_back returns the new element, so the warning is added to the dialog already in the
    // list.
    if (types.contains(SwordData::FatigueType::BurnoutBefore))
        dialogs.emplace_back(inTerms.title, inTerms.before, CommonPopupType::YesNo)
            .AppendWarningText(inTerms.beforeWarning);
    if (types.contains(SwordData::FatigueType::Burnout))
        dialogs.emplace_back(inTerms.title, inTerms.burnout, CommonPopupType::YesNo)
            .AppendWarningText(inTerms.burnoutWarning);
    return dialogs;
}

Task<bool> AbstractOutingParty::AskAboutBurnout(PartyPlace inParty, BurnoutTerms inTerms, CancellationToken inToken)
{
    const SwordBaseList swords = PlayerData::Current().SwordPartyData->GetSwordsInPartyByPartyId(inParty, true);
    // Stays true if no sword calls for a question.
    bool isAgreed = true;
    for (const CommonPopupData& data : BurnoutQuestions(swords, inTerms)) {
        const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(data, inToken);
        // Three states: yes, no, and empty for a dialog closed without either. Shared with the
        // handlers, so it outlives this coroutine if the wait is cancelled while the dialog is
        // still there.
        const auto answer = std::make_shared<std::optional<bool>>();
        dialog->OnConfirmedObservable().Subscribe(dialog->GetDestroyTrigger(), [answer](Unit) { *answer = true; });
        dialog->OnCanceledObservable().Subscribe(dialog->GetDestroyTrigger(), [answer](Unit) { *answer = false; });
        co_await dialog->OnCloseAsync(inToken);
        // An empty answer doesn't equal false, so only a real no stops the questions here.
        if (*answer == false)
            co_return false;
        // Overwritten by each dialog, so the last one decides: the first closed unanswered and the
        // second confirmed gives true, the other way round gives false.
        isAgreed = *answer == true;
    }
    co_return isAgreed;
}

}
