#pragma once

#include "Scripts/Common/WebView/AbstractWebViewControllerImpl.h"

namespace Morvek {

// Shows pages of the game's web site within a screen, and hears what they say. To the message "open_browser" with an
// "href" every controller listens by itself.
class WebViewController final : public Component {
    COMPONENT(WebViewController, Component)
public:
    static WebViewController& CreateNew(std::string inName, GameObject* inParent);

    // As the layout gives them.
    bool ScrollBounce() const { return m_scrollBounce; }
    bool ShowSpinnerOnLoad() const { return m_showSpinnerOnLoad; }
    bool EnableBackButton() const { return m_enableBackButton; }
    bool ShowToolbar() const { return m_showToolbar; }
    bool AllowContextMenu() const { return m_allowContextMenu; }
    Color BackgroundColor() const { return m_backgroundColor; }
    const std::vector<std::string>& UrlSchemes() const { return m_urlSchemes; }
    RectTransform* WebViewRectTransform() const { return m_webViewRectTransform.Get(); }

    // The page keeps to that rectangle from now on.
    WebViewController& SetFrameFromRectTransform(RectTransform& inRect)
    {
        return impl().SetFrameFromRectTransform(inRect);
    }
    // In pixels of the screen, from its upper left.
    void SetFrame(const Rect& inPixels) { impl().SetFrame(inPixels); }
    WebViewController& SetBackgroundColor(Color inColor) { return impl().SetBackgroundColor(inColor); }
    WebViewController& AddUrlScheme(const std::string& inScheme) { return impl().AddUrlScheme(inScheme); }
    WebViewController& RemoveUrlScheme(const std::string& inScheme) { return impl().RemoveUrlScheme(inScheme); }
    WebViewController& ToggleSetting(WebViewSetting inSetting, bool inIsOn)
    {
        return impl().ToggleSetting(inSetting, inIsOn);
    }

    // A page of the web site, by its path.
    void LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra = {})
    {
        impl().LoadPage(inPagePath, inExtra);
    }
    void LoadRawUrl(std::string inUrl) { impl().LoadRawUrl(std::move(inUrl)); }
    void LoadHtmlString(std::string inHtml, std::string inBaseUrl)
    {
        impl().LoadHtmlString(std::move(inHtml), std::move(inBaseUrl));
    }
    void Reload() { impl().Reload(); }
    void Stop() { impl().Stop(); }
    std::string Url() { return impl().Url(); }

    // Hidden at first.
    void Show() { impl().Show(); }
    void Hide() { impl().Hide(); }
    Task<> FadeIn(float inDuration, CancellationToken inToken) { return impl().FadeIn(inDuration, std::move(inToken)); }
    Task<> FadeOut(float inDuration, CancellationToken inToken)
    {
        return impl().FadeOut(inDuration, std::move(inToken));
    }

    void RunJavaScript(std::string inScript) { impl().RunJavaScript(std::move(inScript)); }
    // Empty when the script returns nothing; cancelled when the page goes before it has answered.
    Task<std::string> RunJavaScriptWithResult(std::string inScript, CancellationToken inToken)
    {
        return impl().RunJavaScriptWithResult(std::move(inScript), std::move(inToken));
    }

    // Heard while the controller is enabled.
    Observable<IWebViewMessage> MessageReceivedObservable() { return impl().MessageReceivedObservable(); }
    Observable<std::string> PageLoadStartedObservable() { return impl().PageLoadStartedObservable(); }
    Observable<PageLoadFinishedArgs> PageLoadFinishedObservable() { return impl().PageLoadFinishedObservable(); }
    Observable<Unit> ShouldCloseObservable() { return impl().ShouldCloseObservable(); }

protected:
    void awake() override { impl(); }
    void onEnable() override { impl().OnEnable(); }
    void onDisable() override { impl().OnDisable(); }
    void onDestroy() override;

private:
    // Made when it is first wanted: below an inactive parent, that is before the controller wakes.
    AbstractWebViewControllerImpl& impl();
    void applySettings();
    static void openBrowser(const IWebViewMessage& inMessage);

    bool m_scrollBounce = false;
    bool m_showSpinnerOnLoad = true;
    bool m_enableBackButton = false;
    bool m_showToolbar = false;
    bool m_allowContextMenu = false; // a long press offers to copy what lies under the finger
    Color m_backgroundColor;
    std::vector<std::string> m_urlSchemes {"morvek"};
    OptionalRef<RectTransform> m_webViewRectTransform;

    Shared<AbstractWebViewControllerImpl> m_webViewControllerImpl;
};

}
