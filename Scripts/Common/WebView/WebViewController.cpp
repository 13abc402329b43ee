/*
 * Puts one interface before two implementations, one with a real web view and one for devices that
 * have none. The choice is made once, on the first call that needs it, and the settings from the
 * layout are applied right after. Later calls go straight to the chosen implementation.
 */
#include "Scripts/Common/WebView/WebViewController.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/WebView/WebViewControllerImpl.h"
#include "Scripts/Common/WebView/WebViewControllerImplEmpty.h"

namespace Morvek {

VIEW(WebViewController, m_scrollBounce, m_showSpinnerOnLoad, m_enableBackButton, m_showToolbar, m_allowContextMenu,
     m_backgroundColor, m_urlSchemes, m_webViewRectTransform)

WebViewController& WebViewController::CreateNew(std::string inName, GameObject* inParent)
{
    GameObject& original = GameObject::CreateTemplate(std::move(inName));
    GameObject& object = Clone(original, inParent);
    DestroyNow(&original);
    return object.AddComponent<WebViewController>();
}

AbstractWebViewControllerImpl& WebViewController::impl()
{
    if (m_webViewControllerImpl)
        return *m_webViewControllerImpl;
    if (WebPage::IsAvailable())
        m_webViewControllerImpl = Make<WebViewControllerImpl>(*this);
    else
        m_webViewControllerImpl = Make<WebViewControllerImplEmpty>(*this);
    // The field must be set by now: the setters called here go through impl() again, and with an
    // empty field that would recurse without end.
    applySettings();
    // Reached once per controller, so a message opens the browser once.
    answer(MessageReceivedObservable(), &openBrowser);
    return *m_webViewControllerImpl;
}

void WebViewController::applySettings()
{
    ToggleSetting(WebViewSetting::ScrollBounce, m_scrollBounce);
    ToggleSetting(WebViewSetting::EnableContextMenu, m_allowContextMenu);
    ToggleSetting(WebViewSetting::BackButtonEnabled, m_enableBackButton);
    ToggleSetting(WebViewSetting::ToolbarVisible, m_showToolbar);
    ToggleSetting(WebViewSetting::SpinnerOnLoad, m_showSpinnerOnLoad);
    SetBackgroundColor(m_backgroundColor);
    // Without a rectangle of its own, the page keeps following the controller's, as the
    // implementation set it up.
    if (m_webViewRectTransform)
        SetFrameFromRectTransform(*m_webViewRectTransform);
    for (const std::string& scheme : m_urlSchemes)
        AddUrlScheme(scheme);
}

// Pages lead to the web only: the device would open any other address with whatever program takes it.
void WebViewController::openBrowser(const IWebViewMessage& inMessage)
{
    const auto href = Find(inMessage.Args(), "href");
    if (inMessage.Path() != "open_browser" || !href)
        return;
    // The comparison is case-sensitive, so an address beginning with an upper-case HTTPS is not
    // opened.
    if (href->starts_with("https://") || href->starts_with("http://"))
        Launcher::Open(*href);
}

void WebViewController::onDestroy()
{
    // Asks the field and not impl(), which would make a web view only to destroy it.
    if (m_webViewControllerImpl)
        m_webViewControllerImpl->OnDestroy();
}

}
