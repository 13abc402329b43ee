/*
 * Sets out what a web view backend has to offer to the controller that owns it. Only the three
 * loading calls must be implemented; the other operations have defaults that do nothing, so a
 * backend overrides just what it supports. Page events and messages go out as streams, while
 * settings return the owner so that calls can be chained.
 */
#pragma once

#include "Engine/Streams/EndedStream.h"
#include "Scripts/Common/WebView/WebViewMessage.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

class WebViewController;

enum class WebViewSetting { ScrollBounce, SpinnerOnLoad, BackButtonEnabled, ToolbarVisible, EnableContextMenu };

struct PageLoadFinishedArgs {
    std::string URL;
    int ErrorCode = 0; // the server's answer, or the reason of a failure
    std::string ErrorMessage;
};

// Does the work of a WebViewController, which explains each operation. What an implementation leaves out does nothing.
class AbstractWebViewControllerImpl : public Counted {
public:
    // Only a reference is kept, so the owner must outlive this object.
    explicit AbstractWebViewControllerImpl(WebViewController& inOwner) : m_webViewController(inOwner) { }

    // The default streams have already ended, so a subscriber isn't left waiting for events that
    // can't come.
    virtual Observable<IWebViewMessage> MessageReceivedObservable() const { return EndedStream<IWebViewMessage>(); }
    virtual Observable<std::string> PageLoadStartedObservable() const { return EndedStream<std::string>(); }
    virtual Observable<PageLoadFinishedArgs> PageLoadFinishedObservable() const
    {
        return EndedStream<PageLoadFinishedArgs>();
    }
    virtual Observable<Unit> ShouldCloseObservable() const { return EndedStream<>(); }
    virtual std::string Url() const { return {}; }

    // These return the controller even when the setting is ignored, so a chain of calls works with
    // every backend.
    virtual WebViewController& SetFrameFromRectTransform(RectTransform& inRect) { return m_webViewController; }
    virtual WebViewController& SetBackgroundColor(Color inColor) { return m_webViewController; }
    virtual WebViewController& AddUrlScheme(const std::string& inScheme) { return m_webViewController; }
    virtual WebViewController& RemoveUrlScheme(const std::string& inScheme) { return m_webViewController; }
    virtual WebViewController& ToggleSetting(WebViewSetting inSetting, bool inIsOn) { return m_webViewController; }

    // Takes a page path with extra query values, where LoadRawUrl() gets a whole address and
    // LoadHtmlString() the content itself.
    virtual void LoadPage(std::string_view inPagePath, const UrlUtil::Query& inExtra) = 0;
    virtual void LoadRawUrl(std::string inUrl) = 0;
    virtual void LoadHtmlString(std::string inHtml, std::string inBaseUrl) = 0;

    virtual void Show() { }
    // An empty task, so that a backend without fading doesn't hold up its caller.
    virtual Task<> FadeIn(float inDuration, CancellationToken inToken) { return {}; }
    virtual void Hide() { }
    virtual Task<> FadeOut(float inDuration, CancellationToken inToken) { return {}; }
    virtual void SetFrame(const Rect& inPixels) { }
    virtual void RunJavaScript(std::string inScript) { }
    // The task must yield a value, so the default gives an empty text. A caller can't tell that
    // from a script whose result was empty.
    virtual Task<std::string> RunJavaScriptWithResult(std::string inScript, CancellationToken inToken) { co_return ""; }
    virtual void Reload() { }
    virtual void Stop() { }

    // What happens to the controller.
    virtual void OnDisable() { }
    virtual void OnEnable() { }
    virtual void OnDestroy() { }

protected:
    // Open to derived classes because their overridden settings have to return it.
    WebViewController& m_webViewController;
};

}
