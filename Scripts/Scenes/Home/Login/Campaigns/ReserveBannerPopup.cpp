/*
 * Shows a campaign's stamps, presses the new ones on, and sends a player with a full card to the
 * web site. onInitialize sorts the stamps into shown and new ones before it sets the apply button,
 * which depends on both results; onReady then starts the pressing, and its end sets the button
 * again. Applying goes through a question, then a token from the server, then the browser.
 */
#include "Scripts/Scenes/Home/Login/Campaigns/ReserveBannerPopup.h"

#include "Engine/Device/Launcher.h"
#include "Engine/Net/Uri.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Account/ReserveApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Scenes/Home/Login/Campaigns/DismissedCampaigns.h"
#include "Scripts/Scenes/Home/Login/News/StampHolder.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

VIEW(ReserveBannerPopup, m_bannerImage, m_type1Button, m_type2Button, m_type1ButtonText, m_type2ButtonText,
     m_neverShowAgainButton, m_stampSe, m_achievementStampPrefab, m_stampImageArray)

Task<> ReserveBannerPopup::onInitialize(Shared<ReserveBannerPopupArguments> inArguments, CancellationToken)
{
    m_bannerImage->SetSprite(inArguments->Image);
    m_bannerImage->SetEnabled(bool(inArguments->Image));
    showStamps();

    const bool isType2 = entry().button_type == 2;
    (isType2 ? m_type2ButtonText : m_type1ButtonText)->SetText(entry().button_text);
    m_applyButton = isType2 ? m_type2Button : m_type1Button;
    m_applyButton->GetGameObject().SetActive(true);
    // New stamps hold the button back until they are pressed. A card without any stamp counts as
    // full, as m_isAllCleared starts out true.
    m_applyButton->SetInteractable(m_isAllCleared && m_newStamps.empty());
    answer(m_applyButton, &ReserveBannerPopup::openPopup);
    answer(m_neverShowAgainButton, &ReserveBannerPopup::neverShowAgain);
    return {};
}

// By their order in the reply, whatever their keys are.
void ReserveBannerPopup::showStamps()
{
    for (const Ref<Image>& image : m_stampImageArray)
        image->SetEnabled(false);
    auto image = m_stampImageArray.begin();
    for (const auto& [key, stamp] : entry().progress) {
        m_isAllCleared &= stamp.cleared;
        // No break here: a later stamp that isn't cleared must still count against the full card.
        if (image == m_stampImageArray.end())
            continue;
        // A new stamp stays hidden for the animation to reveal. From the mini banner nothing
        // counts as new, so cleared stamps show at once and the button needn't wait.
        if (stamp.cleared && !stamp.checked && !m_arguments->IsLaunchFromMiniBanner)
            m_newStamps.push_back(*image);
        else
            (*image)->SetEnabled(stamp.cleared);
        ++image;
    }
}

Task<> ReserveBannerPopup::onReady(CancellationToken)
{
    // Not awaited, so the popup is ready while the stamps are still being pressed. It runs on the
    // popup's own token, not on the one given here.
    if (!m_newStamps.empty())
        playLoginBonusEffect(DestroyToken()).Forget();
    return {};
}

Task<> ReserveBannerPopup::playLoginBonusEffect(CancellationToken inToken)
{
    const InputLock lock;
    co_await WaitUntil([] { return !MorvekSceneManager::Instance()->IsFading(); }, inToken);
    co_await Delay(STAMP_ANIMATION_PRE_WAIT, inToken);
    for (const Ref<Image>& place : m_newStamps) {
        const Ref<GameObject> pressed = co_await PressStamp(m_achievementStampPrefab, place, m_stampSe, inToken);
        // Shown before the pressed copy goes, so that the place isn't bare between the two.
        place->SetEnabled(true);
        Destroy(pressed);
    }
    m_applyButton->SetInteractable(m_isAllCleared);
}

Task<> ReserveBannerPopup::openPopup(CancellationToken inToken)
{
    CommonPopupData question(LocalizationKeys::SCENE::HOME::RESERVE_TICKET_POPUP_TITLE, entry().title,
                             CommonPopupType::YesNo);
    // Auto-close is off because apply still has to fetch the token; each answer closes the dialog
    // itself.
    const auto dialog = co_await CommonPopupManager::Instance()->Create(question.DisableAutoClose(true), inToken);
    answer(dialog->OnConfirmedObservable(), [this, dialog](CancellationToken token) { return apply(dialog, token); });
    answer(dialog->OnCanceledObservable(), [dialog](CancellationToken token) { return dialog->Close(token); });
}

Task<> ReserveBannerPopup::apply(Shared<CommonPopupController> inDialog, CancellationToken inToken)
{
    co_await openUrl(inToken);
    co_await inDialog->Close(inToken);
}

Task<> ReserveBannerPopup::openUrl(CancellationToken inToken)
{
    const ReserveGenerateTokenApi reply = co_await ReserveApiRepository::GenerateToken(entry().event_id, inToken);
    // The site may end in a slash or not: "site" and "site/" both give
    // "site/reserve/certify_token". The token is escaped, since a & in it would begin another
    // parameter.
    const std::string& site = RequestManager::Instance()->AppUrl;
    Launcher::Open(Format("{}{}reserve/certify_token?token={}&event_id={}", site, site.ends_with('/') ? "" : "/",
                          Uri::Escape(reply.token), entry().event_id));
}

Task<> ReserveBannerPopup::neverShowAgain(CancellationToken inToken)
{
    DismissedCampaigns::Add(entry().event_id);
    return Close(inToken);
}

}
