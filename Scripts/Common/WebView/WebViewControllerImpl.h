/*
 * Declares the implementation that works with a real web view. Its subjects stand between the view
 * and the listeners, so others can subscribe at any time, even while the controller is disabled,
 * and needn't subscribe again when it is enabled. The subscriptions to the view itself are made
 * and ended with each enabling and disabling.
 */
#pragma once

#include "Scripts/Common/WebView/AbstractWebViewControllerImpl.h"

namespace Morvek {

class WebViewCallout;
class WebViewSpinner;
class WebViewToolbar;

// Drives the device's web view. Once that has asked to be closed it is gone, and nothing here does anything.
class WebViewControllerImpl final : public AbstractWebViewControllerImpl {
public:
    explicit WebViewControllerImpl(WebViewController& inOwner);

    Observable<IWebViewMessage> MessageReceivedObservable() const override { return m_messageReceivedSubject; }
    Observable<std::string> PageLoadStartedObservable() const override { return m_pageLoadStartedSubject; }
    Observable<PageLoadFinishedArgs> PageLoadFinishedObservable() const override { return m_pageLoadFinishedSubject; }
    Observable<Unit> ShouldCloseObservable() const override { return m_shouldCloseSubject; }
    std::string Url() const override;

    WebViewController& SetFrameFromRectTransform(RectTransform& inRect) override;
    WebViewController& SetBackgroundColor(Color inColor) override;
    WebViewController& AddUrlScheme(const std::string& inScheme) override;
    WebViewController& RemoveUrlScheme(const std::string& inScheme) override;
    WebViewController& ToggleSetting(WebViewSetting inSetting, bool inIsOn) override;

    void LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra) override;
    void LoadRawUrl(std::string inUrl) override;
    void LoadHtmlString(std::string inHtml, std::string inBaseUrl) override;

    void Show() override;
    Task<> FadeIn(float inDuration, CancellationToken inToken) override;
    void Hide() override;
    Task<> FadeOut(float inDuration, CancellationToken inToken) override;
    void SetFrame(const Rect& inPixels) override;
    void RunJavaScript(std::string inScript) override;
    Task<std::string> RunJavaScriptWithResult(std::string inScript, CancellationToken inToken) override;
    void Reload() override;
    void Stop() override;

    void OnDisable() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void onCloseAsked();
    // Called when the page asks to be closed and again from OnDestroy; the second call does
    // nothing.
    void destroyWebView();
    void offerToCopy(const std::string& inText);

    Subject<IWebViewMessage> m_messageReceivedSubject;
    Subject<std::string> m_pageLoadStartedSubject;
    Subject<PageLoadFinishedArgs> m_pageLoadFinishedSubject;
    // Sends before the view is destroyed, and completes in OnDestroy like the other three.
    Subject<> m_shouldCloseSubject;
    // Set in the constructor and not made anew after destroyWebView, so new code must check it
    // before use.
    Ref<WebView> m_webview;
    // Filled by OnEnable and emptied by OnDisable.
    std::vector<Subscription> m_listening;

    // They lie over the page, from the time when they are first wanted.
    Ref<WebViewSpinner> m_spinner;
    Ref<WebViewToolbar> m_toolbar;
    // Made when a long press first finds a text, whereas the other two are made by ToggleSetting.
    Ref<WebViewCallout> m_callout;
};

}
