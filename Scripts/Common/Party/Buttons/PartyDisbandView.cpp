/*
 * Asks whether the shown party is to be dissolved, sends the request on a yes, and announces the
 * result once the store has it. The question stays open during the request and closes after the
 * announcement.
 */
#include "Scripts/Common/Party/Buttons/PartyDisbandView.h"

#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(PartyDisbandView)

void PartyDisbandView::InitializePartyDisband() { answer(m_button, &PartyDisbandView::ask); }

bool PartyDisbandView::isAvailableFor(const PartyBaseData& inParty) const
{
    return inParty.PartyStatus == int(PartyStatusType::Waiting) && !inParty.IsPartyEmpty();
}

Task<> PartyDisbandView::ask(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::COMMON::PARTY;
    // The list is indexed by the number counted from 1, so party 2 reads entry 2 and entry 0 is
    // never asked for here.
    const std::string& numeral = SwordInfoSprite::PartyNumberStringList.at(size_t(m_currentPartyId.Number().FromOne()));
    CommonPopupData question(Terms::POPUP_DISSOLVE_PARTY_TITLE, Format(Terms::POPUP_DISSOLVE_PARTY_TEXT, numeral),
                             CommonPopupType::YesNo);
    question.DisableAutoClose(true); // it stays while the request runs, and when that fails

    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(question, inToken);
    // The handler holds its own share of the dialog, as disband has to close it after the reply.
    answer(dialog->OnConfirmedObservable(), [this, dialog](CancellationToken token) { return disband(dialog, token); });
    answer(dialog->OnCanceledObservable(), [dialog](CancellationToken token) { return dialog->Close(token); });
    co_await dialog->OnCloseAsync(inToken);
}

Task<> PartyDisbandView::disband(Shared<CommonPopupController> inDialog, CancellationToken inToken)
{
    const PartyDissolutionApi reply = co_await PartyApiRepository::DisbandParty(m_currentPartyId, inToken);
    // The order matters: the button and the subscribers of the event both read the party from the
    // store, so the reply goes in first.
    m_swordPartyData->UpdateData(reply.party, {});
    // The button judges itself again here, because the editor refreshes the side buttons after
    // this event only if the party ended up empty.
    UpdatePartyId(m_currentPartyId);
    m_onPartyDisbandSubject.Send();
    co_await inDialog->Close(inToken);
}

}
