#include "Scripts/Common/WebView/WebViewController.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Strings.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Outside.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"
#include "Scripts/Common/WebView/WebViewCallout.h"
#include "Scripts/Common/WebView/WebViewToolbar.h"
#include "Scripts/Common/WebView/WebViewUtils.h"

namespace Morvek {

VIEW(WebViewController, m_scrollBounce, m_showSpinnerOnLoad, m_enableBackButton, m_showToolbar, m_allowContextMenu,
     m_backgroundColor, m_urlSchemes, m_webViewRectTransform)

namespace {
constexpr float SPINNER_SIZE = 72;
constexpr float SPINNER_SPEED = 180; // degrees a second

// A part that lies over the page, and goes with it.
template<class T>
T& addOver(WebView& inPage, const char* inName)
{
    GameObject& original = *Resources::Load<GameObject>(AssetPathUtil::GetResourcesWebViewPath(inName));
    return *Clone(original, &inPage.GetGameObject()).template GetComponent<T>();
}

constexpr const char* FAILURE_PAGE =
    R"(<meta charset="utf-8"><body style="margin: 90px 0; text-align: center; color: #2a1a2c;
font: 21px/1.8 'Noto Serif CJK JP', IPAexMincho, serif">{}<br><br><a href="{}" style="padding: 10px 34px;
border-radius: 5px; color: #f4ead2; background: #7a1f2b; text-decoration: none">{}</a></body>)";
}

WebViewController& WebViewController::CreateNew(std::string inName, GameObject* inParent)
{
    GameObject& original = GameObject::CreateTemplate(std::move(inName));
    GameObject& object = Clone(original, inParent);
    DestroyNow(&original);
    WebViewController& controller = object.AddComponent<WebViewController>();
    controller.makeWebView(); // below an inactive parent it has not woken yet
    return controller;
}

void WebViewController::makeWebView()
{
    if (m_spinner)
        return;
    m_webview = &GameObject::Create("Page", &GetGameObject()).AddComponent<WebView>();
    m_webview->Hide();
    makeSpinner();
    ToggleSetting(WebViewSetting::ScrollBounce, m_scrollBounce);
    ToggleSetting(WebViewSetting::EnableContextMenu, m_allowContextMenu);
    ToggleSetting(WebViewSetting::BackButtonEnabled, m_enableBackButton);
    ToggleSetting(WebViewSetting::ToolbarVisible, m_showToolbar);
    SetBackgroundColor(m_backgroundColor);
    SetFrameFromRectTransform(m_webViewRectTransform ? *m_webViewRectTransform : *GetTransform().AsRect());
    for (const std::string& scheme : m_urlSchemes)
        AddUrlScheme(scheme);
}

void WebViewController::listen()
{
    if (!m_webview)
        return;
    m_listening.push_back(m_webview->MessageReceived().Subscribe(*this, [this](const WebMessage& message) {
        openBrowser(message);
        m_messageReceivedSubject.Send(message);
    }));
    m_listening.push_back(m_webview->LoadStarted().Subscribe(*this, [this](const std::string& address) {
        if (!m_isFailureLoading)
            m_pageLoadStartedSubject.Send(address);
    }));
    m_listening.push_back(m_webview->LoadEnded().Subscribe(*this, [this](const WebLoad& load) {
        if (std::exchange(m_isFailureLoading, false))
            return;
        if (!load.error.empty())
            showFailure();
        m_pageLoadFinishedSubject.Send({load.address, load.code, load.error});
    }));
    m_listening.push_back(
        m_webview->TextFound().Subscribe(*this, [this](const std::string& text) { offerToCopy(text); }));
    m_listening.push_back(m_webview->CloseAsked().Subscribe(*this, [this](const Unit&) {
        m_shouldCloseSubject.Send();
        Destroy(&m_webview->GetGameObject());
        m_webview = nullptr;
    }));
}

void WebViewController::onDisable()
{
    for (Subscription& subscription : std::exchange(m_listening, {}))
        subscription.End();
}

// Pages lead to the web only: the device would open any other address with whatever program takes it.
void WebViewController::openBrowser(const WebMessage& inMessage)
{
    const auto href = inMessage.arguments.find("href");
    if (inMessage.path != "open_browser" || href == inMessage.arguments.end())
        return;
    if (href->second.starts_with("https://") || href->second.starts_with("http://"))
        Outside::Open(href->second);
}

void WebViewController::makeSpinner()
{
    m_spinner = &GameObject::Create("Spinner", &GetGameObject());
    m_spinner->GetTransform().AsRect()->SetSize(Vec2::ONE * SPINNER_SIZE);
    Image& image = m_spinner->AddComponent<Image>();
    image.SetSprite(Resources::Load<Sprite>("Look/Spinner"));
    image.SetCatchingTouches(false);
    m_spinner->SetActive(false);
}

void WebViewController::setToolbar(bool inIsShown)
{
    if (inIsShown && !m_toolbar) {
        m_toolbar = &addOver<WebViewToolbar>(*m_webview, "WebViewToolbar");
        m_toolbar->Initialize(*m_webview);
    }
    if (m_toolbar)
        m_toolbar->GetGameObject().SetActive(inIsShown);
}

void WebViewController::offerToCopy(const std::string& inText)
{
    if (!m_callout)
        m_callout = &addOver<WebViewCallout>(*m_webview, "WebViewCallout");
    m_callout->Show(inText);
}

// In the place of the page, with a way to try again.
void WebViewController::showFailure()
{
    const std::string message = LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY_FAIL;
    m_isFailureLoading = true;
    m_webview->LoadText(Format(FAILURE_PAGE, Strings::Replace(message, "\n", "<br>"),
                               Strings::Replace(m_wantedUrl, "\"", "%22"),
                               LocalLocalizationKeys::COMMON::TEXT::WEBGL_RELOAD),
                        m_wantedUrl);
}

void WebViewController::lateUpdate()
{
    const bool isSeen = m_showSpinnerOnLoad && m_webview && m_webview->IsActiveAndEnabled() && m_webview->IsLoading();
    if (m_spinner->IsActiveSelf() != isSeen)
        m_spinner->SetActive(isSeen);
    if (!isSeen)
        return;
    m_spinner->GetTransform().SetPosition(m_webview->GetTransform().Position());
    m_spinner->GetTransform().SetLocalAngles({0, 0, -float(std::fmod(Time::Now() * SPINNER_SPEED, 360))});
}

void WebViewController::onDestroy()
{
    if (m_webview)
        Destroy(&m_webview->GetGameObject());
    Destroy(m_spinner);
}

WebViewController& WebViewController::SetFrameFromRectTransform(RectTransform& inRect)
{
    if (m_webview)
        m_webview->Follow(inRect);
    return *this;
}

void WebViewController::SetFrame(const Rect& inPixels)
{
    if (m_webview)
        m_webview->SetFrame(inPixels);
}

WebViewController& WebViewController::SetBackgroundColor(Color inColor)
{
    if (m_webview)
        m_webview->SetBackground(inColor);
    return *this;
}

WebViewController& WebViewController::AddUrlScheme(std::string inScheme)
{
    if (m_webview)
        m_webview->AddMessageScheme(std::move(inScheme));
    return *this;
}

WebViewController& WebViewController::RemoveUrlScheme(const std::string& inScheme)
{
    if (m_webview)
        m_webview->RemoveMessageScheme(inScheme);
    return *this;
}

WebViewController& WebViewController::ToggleSetting(WebViewSetting inSetting, bool inIsOn)
{
    if (inSetting == WebViewSetting::SpinnerOnLoad)
        m_showSpinnerOnLoad = inIsOn;
    if (!m_webview)
        return *this;
    if (inSetting == WebViewSetting::ScrollBounce)
        m_webview->SetBouncing(inIsOn);
    else if (inSetting == WebViewSetting::BackButtonEnabled)
        m_webview->SetBackKey(inIsOn);
    else if (inSetting == WebViewSetting::ToolbarVisible)
        setToolbar(inIsOn);
    else if (inSetting == WebViewSetting::EnableContextMenu)
        m_webview->SetLongPress(inIsOn);
    return *this;
}

void WebViewController::LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra)
{
    LoadRawUrl(WebViewUtils::CreatePageAddress(inPagePath, inExtra));
}

void WebViewController::LoadRawUrl(std::string inUrl)
{
    m_wantedUrl = std::move(inUrl);
    m_isFailureLoading = false;
    if (m_webview)
        m_webview->Load(m_wantedUrl);
}

void WebViewController::LoadHtmlString(std::string inHtml, std::string inBaseUrl)
{
    m_isFailureLoading = false;
    if (m_webview)
        m_webview->LoadText(std::move(inHtml), std::move(inBaseUrl));
}

void WebViewController::Reload()
{
    if (m_webview)
        m_webview->Reload();
}

void WebViewController::Stop()
{
    if (m_webview)
        m_webview->Stop();
}

std::string WebViewController::Url() const { return m_webview ? m_webview->Address() : ""; }

void WebViewController::Show()
{
    if (m_webview)
        m_webview->Show();
}

void WebViewController::Hide()
{
    if (m_webview)
        m_webview->Hide();
}

Task<> WebViewController::FadeIn(float inDuration, CancellationToken inToken)
{
    return m_webview ? m_webview->Fade(true, inDuration, std::move(inToken)) : Task<>();
}

Task<> WebViewController::FadeOut(float inDuration, CancellationToken inToken)
{
    return m_webview ? m_webview->Fade(false, inDuration, std::move(inToken)) : Task<>();
}

void WebViewController::RunJavaScript(std::string inScript)
{
    if (m_webview)
        m_webview->RunScript(std::move(inScript), DestroyToken()).Forget();
}

Task<std::string> WebViewController::RunJavaScriptWithResult(std::string inScript, CancellationToken inToken)
{
    if (!m_webview)
        co_return "";
    co_return co_await m_webview->RunScript(std::move(inScript), std::move(inToken));
}

}
