/*
 * Shows a web page in a popup and keeps the tap effect off while the popup is open. onInitialize
 * turns the effect off, onReady listens to the page before loading it, onClosing hides it, and
 * onClose turns the effect on again.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopLawPopup.h"

#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MobileShopLawPopup, m_webViewController)

Task<> MobileShopLawPopup::onInitialize(CancellationToken)
{
    MorvekSceneManager::Instance()->SetTapEffect(false);
    return {};
}

Task<> MobileShopLawPopup::onReady(CancellationToken)
{
    // The page asks for the balance that it shows.
    answer(m_webViewController->MessageReceivedObservable(), [this](const IWebViewMessage& message) {
        const PlayerData& player = PlayerData::Current();
        // With 300 in Point and 50 in FreePoint, the page is told setPoint(300,50). Messages with
        // another path are ignored.
        if (message.Path() == "koshuGold")
            m_webViewController->RunJavaScript(Format("setPoint({},{})", player.Point, player.FreePoint));
    });
    m_webViewController->LoadPage(
        WebViewUtils::GetPageUrl(WebViewCategory::Information, WebViewPage::Information_Law, false));
    m_webViewController->Show();
    return {};
}

Task<bool> MobileShopLawPopup::onClosing(bool, CancellationToken)
{
    m_webViewController->Hide();
    co_return false;
}

Task<> MobileShopLawPopup::onClose(bool, CancellationToken)
{
    // Pairs with the call in onInitialize; without it the effect would stay off after the popup is
    // gone.
    MorvekSceneManager::Instance()->SetTapEffect(true);
    return {};
}

}
