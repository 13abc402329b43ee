/*
 * Shows a campaign's banner and, after a yes, opens its page in the browser. A missing picture
 * doesn't stop the popup: a failure object is shown instead, and both buttons are set up as usual.
 */
#include "Scripts/Scenes/Home/Login/Campaigns/SerialCodeBannerPopup.h"

#include "Engine/Device/Launcher.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Home/Login/Campaigns/DismissedCampaigns.h"

namespace Morvek {

VIEW(SerialCodeBannerPopup, m_bannerImage, m_loadFailure, m_neverShowAgainButton, m_linkButton)

Task<> SerialCodeBannerPopup::onInitialize(Shared<SerialCodeBannerPopupArguments> inArguments, CancellationToken)
{
    m_bannerImage->SetSprite(inArguments->Image);
    m_bannerImage->SetEnabled(bool(inArguments->Image));
    m_loadFailure->SetActive(!inArguments->Image);
    answer(m_linkButton, &SerialCodeBannerPopup::offerLink);
    answer(m_neverShowAgainButton, &SerialCodeBannerPopup::neverShowAgain);
    return {};
}

Task<> SerialCodeBannerPopup::offerLink(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::SCENE::HOME;
    const CommonPopupData question(Terms::SERIAL_CODE_POPUP_TITLE, Terms::SERIAL_CODE_POPUP_TEXT,
                                   CommonPopupType::YesNo);
    const std::string& url = m_arguments->Entry.url;
    if (co_await CommonPopupManager::Instance()->Ask(question, inToken)
        && (url.starts_with("https://") || url.starts_with("http://")))
        Launcher::Open(url);
}

Task<> SerialCodeBannerPopup::neverShowAgain(CancellationToken inToken)
{
    // Stored before the popup closes, so the choice holds even if closing fails.
    DismissedCampaigns::Add(m_arguments->Entry.event_id);
    return Close(inToken);
}

}
