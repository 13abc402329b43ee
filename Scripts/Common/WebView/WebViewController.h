#pragma once

#include "Engine/Device/WebView.h"
#include "Scripts/Common/System/UrlUtil.h"

namespace Morvek {

class WebViewCallout;
class WebViewToolbar;

enum class WebViewSetting { ScrollBounce, SpinnerOnLoad, BackButtonEnabled, ToolbarVisible, EnableContextMenu };

struct PageLoadFinishedArgs {
    std::string URL;
    int ErrorCode = 0; // the server's answer, or the reason of a failure
    std::string ErrorMessage;
};

// Shows pages of the game's web site within a screen, and hears what they say. A page speaks by going to an address
// of its own scheme: "morvek://orientation?link=07_01". To "open_browser" with an "href" every controller listens by
// itself.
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
    WebViewController& SetFrameFromRectTransform(RectTransform& inRect);
    // In pixels of the screen, from its upper left.
    void SetFrame(const Rect& inPixels);
    WebViewController& SetBackgroundColor(Color inColor);
    WebViewController& AddUrlScheme(std::string inScheme);
    WebViewController& RemoveUrlScheme(const std::string& inScheme);
    WebViewController& ToggleSetting(WebViewSetting inSetting, bool inIsOn);

    // A page of the web site, by its path.
    void LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra = {});
    void LoadRawUrl(std::string inUrl);
    void LoadHtmlString(std::string inHtml, std::string inBaseUrl);
    void Reload();
    void Stop();
    std::string Url() const;

    // Hidden at first.
    void Show();
    void Hide();
    Task<> FadeIn(float inDuration, CancellationToken inToken);
    Task<> FadeOut(float inDuration, CancellationToken inToken);

    void RunJavaScript(std::string inScript);
    Task<std::string> RunJavaScriptWithResult(std::string inScript, CancellationToken inToken);

    const Observable<WebMessage>& MessageReceivedObservable() const { return m_messageReceivedSubject; }
    const Observable<std::string>& PageLoadStartedObservable() const { return m_pageLoadStartedSubject; }
    const Observable<PageLoadFinishedArgs>& PageLoadFinishedObservable() const { return m_pageLoadFinishedSubject; }
    const Observable<Unit>& ShouldCloseObservable() const { return m_shouldCloseSubject; }

protected:
    void awake() override { makeWebView(); }
    void onEnable() override { listen(); }
    void onDisable() override;
    void lateUpdate() override;
    void onDestroy() override;

private:
    void makeWebView(); // once
    void listen();
    void makeSpinner();
    void setToolbar(bool inIsShown);
    void offerToCopy(const std::string& inText);
    void showFailure();
    static void openBrowser(const WebMessage& inMessage);

    bool m_scrollBounce = false;
    bool m_showSpinnerOnLoad = true;
    bool m_enableBackButton = false;
    bool m_showToolbar = false;
    bool m_allowContextMenu = false; // a long press offers to copy what lies under the finger
    Color m_backgroundColor;
    std::vector<std::string> m_urlSchemes {"morvek"};
    OptionalRef<RectTransform> m_webViewRectTransform;

    Ref<WebView> m_webview;
    std::vector<Subscription> m_listening;
    Ref<WebViewToolbar> m_toolbar;
    Ref<WebViewCallout> m_callout;
    std::string m_wantedUrl;
    bool m_isFailureLoading = false; // the words in the place of a page
    Ref<GameObject> m_spinner;
    Subject<WebMessage> m_messageReceivedSubject;
    Subject<std::string> m_pageLoadStartedSubject;
    Subject<PageLoadFinishedArgs> m_pageLoadFinishedSubject;
    Subject<> m_shouldCloseSubject;
};

}
