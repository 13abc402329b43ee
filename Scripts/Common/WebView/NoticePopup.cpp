/*
 * Runs the notice window, whose news tab is drawn by the game while the other tabs use the web
 * view. On opening, the base is set up first, then the listener for links, then the news content,
 * and last the read marks are brought up to date. A page can send the player to the guide, after
 * which the notice is loaded again.
 */
#include "Scripts/Common/WebView/NoticePopup.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/WebView/AbstractWebViewPopupView.h"
#include "Scripts/Common/WebView/News/NoticePopupNewsContent.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(NoticePopupTab)
VIEW(NoticePopup, m_newsContent)

void NoticePopupTab::onBecomeActive()
{
    WebViewPopupTabReadStatus::SetTabAsRead(PageType());
    // Comes after the tab has been marked, so that the overall state takes it into account.
    WebViewPopupTabReadStatus::UpdateNoticeAllRead();
    if (PageType() == WebViewPage::Notice_News)
        m_webViewController->Hide();
    else
        AbstractWebViewPopupTab::onBecomeActive();
}

Task<> NoticePopup::onInitialize(CancellationToken inToken)
{
    co_await AbstractWebViewPopup::onInitialize(inToken);
    setTitleImage(AssetData::Common::WebviewPopup::NOTICE_TITLE_PATH, false);
    answer(m_webViewController->MessageReceivedObservable(), [this](const IWebViewMessage& message) {
        // An "orientation" message without a "link" is ignored. Nobody awaits openGuide, so it
        // gets the popup's destroy token to end its wait.
        const auto link = Find(message.Args(), "link");
        if (message.Path() == "orientation" && link)
            openGuide(*link, DestroyToken()).Forget();
    });
    m_view->Tabs().SetTabActive(TAB_NEWS_INDEX, !arguments().IsMaintenance);
    if (!arguments().IsMaintenance) {
        co_await m_newsContent->Initialize(inToken);
        if (arguments().PageType == WebViewPage::Notice_News) // which wait for no web view, and come with the window
            m_tabPageArray[TAB_NEWS_INDEX]->ToggleActive(true);
        WebViewPopupTabReadStatus::SetTabAsRead(WebViewPage::Notice_News);
    }
    WebViewPopupTabReadStatus::UpdateNoticeAllRead();
}

Task<> NoticePopup::onClose(bool inIsClosedByCloseButton, CancellationToken inToken)
{
    // Runs at the call itself, before the base starts to close, since this method is no coroutine
    // and only hands on the base's task.
    m_newsContent->Clear();
    return AbstractWebViewPopup::onClose(inIsClosedByCloseButton, std::move(inToken));
}

// Lets the player look something up, and comes back to the notice.
Task<> NoticePopup::openGuide(std::string inLink, CancellationToken inToken)
{
    m_webViewController->Hide();
    co_await OpenUntilClosed(WebViewPopupManager::ShowOrientationPopupWithLink(inLink, inToken), inToken);
    // Read after the guide has closed, so the tab selected at that moment decides which page is
    // loaded.
    const WebViewPage page = m_tabPageArray[size_t(m_view->Tabs().ButtonId)]->PageType();
    m_webViewController->Show();
    m_webViewController->LoadPage(WebViewUtils::GetPageUrl(WebViewCategory::Notice, page, false));
}

}
