#include "Scripts/Common/WebView/WebViewControllerImpl.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Strings.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/WebView/WebViewCallout.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewSpinner.h"
#include "Scripts/Common/WebView/WebViewToolbar.h"
#include "Scripts/Common/WebView/WebViewUtils.h"

namespace Morvek {

namespace {

// A part that lies over the page, and goes with it.
template<class T>
T& addOver(WebView& inPage, const char* inName)
{
    const Ref<GameObject> original = Resources::Load<GameObject>(AssetPathUtil::GetResourcesWebViewPath(inName));
    return *Clone(*original, &inPage.GetGameObject()).template GetComponent<T>();
}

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

constexpr const char* FAILURE_PAGE =
    R"(<meta charset="utf-8"><body style="margin: 90px 0; text-align: center; color: #2a1a2c;
font: 21px/1.8 'Noto Serif CJK JP', IPAexMincho, serif">{}<br><br><a href="{}" style="padding: 10px 34px;
border-radius: 5px; color: #f4ead2; background: #7a1f2b; text-decoration: none">{}</a></body>)";

}

WebViewControllerImpl::WebViewControllerImpl(WebViewController& inOwner)
    : AbstractWebViewControllerImpl(inOwner),
      m_webview(&GameObject::Create("Page", &inOwner.GetGameObject()).AddComponent<WebView>())
{
    m_webview->Hide();
    m_webview->Follow(*inOwner.GetTransform().AsRect()); // until it is given another place
}

void WebViewControllerImpl::OnEnable()
{
    if (!m_webview)
        return;
    WebViewController& owner = m_webViewController;
    m_listening = {
        m_webview->MessageReceived().Subscribe(
            owner, [this](const WebMessage& message) { m_messageReceivedSubject.Send(WebViewMessage(message)); }),
        m_webview->LoadStarted().Subscribe(owner, [this](const std::string& address) { onLoadStarted(address); }),
        m_webview->LoadEnded().Subscribe(owner, [this](const WebLoad& load) { onLoadEnded(load); }),
        m_webview->TextFound().Subscribe(owner, [this](const std::string& text) { offerToCopy(text); }),
        m_webview->CloseAsked().Subscribe(owner, [this](const Unit&) { onCloseAsked(); }),
    };
}

void WebViewControllerImpl::OnDisable()
{
    for (Subscription& subscription : std::exchange(m_listening, {}))
        subscription.End();
}

void WebViewControllerImpl::OnDestroy()
{
    destroyWebView();
    m_messageReceivedSubject.Complete();
    m_pageLoadStartedSubject.Complete();
    m_pageLoadFinishedSubject.Complete();
    m_shouldCloseSubject.Complete();
}

void WebViewControllerImpl::onLoadStarted(const std::string& inAddress)
{
    if (!m_isFailureLoading)
        m_pageLoadStartedSubject.Send(inAddress);
}

void WebViewControllerImpl::onLoadEnded(const WebLoad& inLoad)
{
    if (std::exchange(m_isFailureLoading, false))
        return;
    if (!inLoad.error.empty())
        showFailure();
    m_pageLoadFinishedSubject.Send({inLoad.address, inLoad.code, inLoad.error});
}

void WebViewControllerImpl::onCloseAsked()
{
    m_shouldCloseSubject.Send();
    destroyWebView();
}

void WebViewControllerImpl::destroyWebView()
{
    if (const Ref<WebView> webView = std::exchange(m_webview, nullptr))
        Destroy(&webView->GetGameObject());
}

void WebViewControllerImpl::offerToCopy(const std::string& inText)
{
    if (!m_callout)
        m_callout = &addOver<WebViewCallout>(*m_webview, "WebViewCallout");
    m_callout->Show(inText);
}

// In the place of the page, with a way to try again.
void WebViewControllerImpl::showFailure()
{
    const std::string message = LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY_FAIL;
    m_isFailureLoading = true;
    m_webview->LoadText(Format(FAILURE_PAGE, Strings::Replace(message, "\n", "<br>"),
                               Strings::Replace(m_wantedUrl, "\"", "%22"),
                               LocalLocalizationKeys::COMMON::TEXT::WEBGL_RELOAD),
                        m_wantedUrl);
}

std::string WebViewControllerImpl::Url() const { return m_webview ? m_webview->Address() : ""; }

WebViewController& WebViewControllerImpl::SetFrameFromRectTransform(RectTransform& inRect)
{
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
    LoadRawUrl(WebViewUtils::CreatePageAddress(inPagePath, inExtra));
}

void WebViewControllerImpl::LoadRawUrl(std::string inUrl)
{
    m_wantedUrl = std::move(inUrl);
    m_isFailureLoading = false;
    if (m_webview)
        m_webview->Load(m_wantedUrl);
}

void WebViewControllerImpl::LoadHtmlString(std::string inHtml, std::string inBaseUrl)
{
    m_isFailureLoading = false;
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
    RunJavaScriptWithResult(std::move(inScript), {}).Forget();
}

Task<std::string> WebViewControllerImpl::RunJavaScriptWithResult(std::string inScript, CancellationToken inToken)
{
    if (!m_webview)
        co_return "";
    const CancellationSource linked {inToken, m_webview->DestroyToken()}; // a page that is gone never answers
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
