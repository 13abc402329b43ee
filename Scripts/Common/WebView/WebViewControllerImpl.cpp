/*
 * Passes the controller's commands to a WebView and the events of that view back through subjects.
 * The view is made hidden in the constructor and lives until the page asks to be closed or the
 * controller is destroyed. From then on m_webview is null, and the commands check for that and do
 * nothing, so callers need not know whether the page is still there. Events are passed on between
 * OnEnable and OnDisable; OnDestroy completes the subjects.
 */
#include "Scripts/Common/WebView/WebViewControllerImpl.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/WebView/WebViewCallout.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewSpinner.h"
#include "Scripts/Common/WebView/WebViewToolbar.h"
#include "Scripts/Common/WebView/WebViewUtils.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

// A part that lies over the page, and goes with it.
template<class T>
T& addOver(WebView& inPage, const char* inName)
{
    // The prefab must carry a T, because the result of GetComponent is dereferenced without a
    // check.
    const Ref<GameObject> original = Resources::Load<GameObject>(AssetPathUtil::GetResourcesWebViewPath(inName));
    return *Clone(*original, &inPage.GetGameObject()).template GetComponent<T>();
}

// Makes the part only when it is first to be shown. With the controller's defaults, the spinner
// (true) is cloned at once, while for the toolbar (false) nothing is loaded and nothing is
// switched.
template<class T>
void showOver(WebView& inPage, const char* inName, Ref<T>& ioPart, bool inIsShown)
{
    if (inIsShown && !ioPart) {
        ioPart = &addOver<T>(inPage, inName);
        ioPart->Initialize(inPage);
    }
    if (ioPart)
        ioPart->GetGameObject().SetActive(inIsShown);
}

}

WebViewControllerImpl::WebViewControllerImpl(WebViewController& inOwner)
    : AbstractWebViewControllerImpl(inOwner),
      m_webview(&GameObject::Create("Page", &inOwner.GetGameObject()).AddComponent<WebView>())
{
    m_webview->Hide();
    m_webview->Follow(inOwner.GetRectTransform()); // until it is given another place
}

void WebViewControllerImpl::OnEnable()
{
    // The page may have closed itself while the controller lives on and is enabled again.
    if (!m_webview)
        return;
    WebViewController& owner = m_webViewController;
    // The subscriptions are kept so that OnDisable can end them; otherwise the next OnEnable would
    // add a second set and each event would be sent twice.
    m_listening = {
        m_webview->MessageReceived().Subscribe(
            owner, [this](const WebMessage& message) { m_messageReceivedSubject.Send(WebViewMessage(message)); }),
        m_webview->LoadStarted().Subscribe(
            owner, [this](const std::string& address) { m_pageLoadStartedSubject.Send(address); }),
        m_webview->LoadEnded().Subscribe(
            owner,
            [this](const WebLoad& load) { m_pageLoadFinishedSubject.Send({load.address, load.code, load.error}); }),
        m_webview->TextFound().Subscribe(owner, [this](const std::string& text) { offerToCopy(text); }),
        m_webview->CloseAsked().Subscribe(owner, [this](const Unit&) { onCloseAsked(); }),
    };
}

void WebViewControllerImpl::OnDisable()
{
    // The exchange leaves the member empty before the first subscription ends, so a second call
    // finds nothing to do.
    for (Subscription& subscription : std::exchange(m_listening, {}))
        subscription.End();
}

void WebViewControllerImpl::OnDestroy()
{
    // The view goes first, then the subjects complete, which tells their listeners that nothing
    // more will come.
    destroyWebView();
    m_messageReceivedSubject.Complete();
    m_pageLoadStartedSubject.Complete();
    m_pageLoadFinishedSubject.Complete();
    m_shouldCloseSubject.Complete();
}

void WebViewControllerImpl::onCloseAsked()
{
    // Sent while the page still exists, so a listener can still read its Url(); after the next
    // line that is empty.
    m_shouldCloseSubject.Send();
    destroyWebView();
}

void WebViewControllerImpl::destroyWebView()
{
    // The member is cleared before the object is destroyed. That makes a second call harmless, as
    // when OnDestroy follows onCloseAsked.
    if (const Ref<WebView> webView = std::exchange(m_webview, nullptr))
        Destroy(&webView->GetGameObject());
}

void WebViewControllerImpl::offerToCopy(const std::string& inText)
{
    // Made at the first text found and used again for later ones, when Show replaces the text.
    if (!m_callout)
        m_callout = &addOver<WebViewCallout>(*m_webview, "WebViewCallout");
    m_callout->Show(inText);
}

std::string WebViewControllerImpl::Url() const { return m_webview ? m_webview->Address() : ""; }

WebViewController& WebViewControllerImpl::SetFrameFromRectTransform(RectTransform& inRect)
{
    // Without a page the call is dropped, but the controller is returned all the same, so chained
    // calls go on. The other setters do likewise.
    if (m_webview)
        m_webview->Follow(inRect);
    return m_webViewController;
}

WebViewController& WebViewControllerImpl::SetBackgroundColor(Color inColor)
{
    if (m_webview)
        m_webview->SetBackground(inColor);
    return m_webViewController;
}

WebViewController& WebViewControllerImpl::AddUrlScheme(const std::string& inScheme)
{
    if (m_webview)
        m_webview->AddMessageScheme(inScheme);
    return m_webViewController;
}

WebViewController& WebViewControllerImpl::RemoveUrlScheme(const std::string& inScheme)
{
    if (m_webview)
        m_webview->RemoveMessageScheme(inScheme);
    return m_webViewController;
}

WebViewController& WebViewControllerImpl::ToggleSetting(WebViewSetting inSetting, bool inIsOn)
{
    if (!m_webview)
        return m_webViewController;
    switch (inSetting) {
    case WebViewSetting::ScrollBounce:
        m_webview->SetBouncing(inIsOn);
        break;
    case WebViewSetting::SpinnerOnLoad:
        // Spinner and toolbar are prefabs of the game laid over the page, while the other settings
        // are switches of the view itself.
        showOver(*m_webview, "WebViewSpinner", m_spinner, inIsOn);
        break;
    case WebViewSetting::BackButtonEnabled:
        m_webview->SetBackKey(inIsOn);
        break;
    case WebViewSetting::ToolbarVisible:
        showOver(*m_webview, "WebViewToolbar", m_toolbar, inIsOn);
        break;
    case WebViewSetting::EnableContextMenu:
        m_webview->SetLongPress(inIsOn);
        break;
    }
    return m_webViewController;
}

void WebViewControllerImpl::LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra)
{
    // Turns the path and the extra query into a full address; LoadRawUrl then does the check for
    // the page.
    LoadRawUrl(WebViewUtils::CreatePageAddress(inPagePath, inExtra));
}

void WebViewControllerImpl::LoadRawUrl(std::string inUrl)
{
    if (m_webview)
        m_webview->Load(std::move(inUrl));
}

void WebViewControllerImpl::LoadHtmlString(std::string inHtml, std::string inBaseUrl)
{
    if (m_webview)
        m_webview->LoadText(std::move(inHtml), std::move(inBaseUrl));
}

void WebViewControllerImpl::Show()
{
    if (m_webview)
        m_webview->Show();
}

Task<> WebViewControllerImpl::FadeIn(float inDuration, CancellationToken inToken)
{
    // No coroutine: it hands on the page's own task, or a default one when the page is gone.
    return m_webview ? m_webview->Fade(true, inDuration, std::move(inToken)) : Task<>();
}

void WebViewControllerImpl::Hide()
{
    if (m_webview)
        m_webview->Hide();
}

Task<> WebViewControllerImpl::FadeOut(float inDuration, CancellationToken inToken)
{
    return m_webview ? m_webview->Fade(false, inDuration, std::move(inToken)) : Task<>();
}

void WebViewControllerImpl::SetFrame(const Rect& inPixels)
{
    if (m_webview)
        m_webview->SetFrame(inPixels);
}

void WebViewControllerImpl::RunJavaScript(std::string inScript)
{
    // With an empty token, only the end of the page can cancel the script. The result is dropped.
    RunJavaScriptWithResult(std::move(inScript), {}).Forget();
}

Task<std::string> WebViewControllerImpl::RunJavaScriptWithResult(std::string inScript, CancellationToken inToken)
{
    // The same answer as from a script that returns nothing, so a caller can't tell the two apart.
    if (!m_webview)
        co_return "";
    const CancellationSource linked {inToken, m_webview->DestroyToken()}; // a page that is gone never answers
    // Awaited here and not just returned, so that the local source stays alive until the script
    // has ended.
    co_return co_await m_webview->RunScript(std::move(inScript), linked.Token());
}

void WebViewControllerImpl::Reload()
{
    if (m_webview)
        m_webview->Reload();
}

void WebViewControllerImpl::Stop()
{
    if (m_webview)
        m_webview->Stop();
}

}
