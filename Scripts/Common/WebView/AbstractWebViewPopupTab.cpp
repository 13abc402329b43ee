/*
 * Handles one tab of a web view popup, which borrows the popup's shared controller. Initialize()
 * must come first, as it stores the controller and the category; after that ToggleActive()
 * switches the tab, and each activation places the web view and loads the page anew.
 */
#include "Scripts/Common/WebView/AbstractWebViewPopupTab.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/WebView/AbstractWebViewPopupTabView.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewUtils.h"

namespace Morvek {

VIEW(AbstractWebViewPopupTab, m_pageType, m_tabView)

void AbstractWebViewPopupTab::Initialize(WebViewController& inWebViewController, WebViewCategory inCategory,
                                         const AbstractWebViewPopupArguments& inArguments)
{
    // Starts inactive, or the first ToggleActive(true) would see no change and load nothing.
    GetGameObject().SetActive(false);
    m_webViewController = &inWebViewController;
    m_category = inCategory;
    // Comes after the fields are set, so an override can already use them.
    onInitialize(inArguments);
    updateWebViewRect();
}

void AbstractWebViewPopupTab::ToggleActive(bool inIsActive)
{
    // Selecting the current tab again must not reload its page.
    if (GetGameObject().IsActive() == inIsActive)
        return;
    GetGameObject().SetActive(inIsActive);
    if (inIsActive)
        onBecomeActive();
    else
        onBecomeInactive();
}

void AbstractWebViewPopupTab::onBecomeActive()
{
    // Another tab may have moved the shared web view since Initialize().
    updateWebViewRect();
    loadTabPage();
}

void AbstractWebViewPopupTab::updateWebViewRect()
{
    m_webViewController->SetFrameFromRectTransform(m_tabView->WebViewFrameRT());
}

void AbstractWebViewPopupTab::loadTabPage(const UrlUtil::Query& inExtra)
{
    m_webViewController->LoadPage(WebViewUtils::GetPageUrl(m_category, PageType(), false), inExtra);
    m_webViewController->Show();
}

}
