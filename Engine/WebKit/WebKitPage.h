#pragma once

#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>

#include "Engine/WebKit/WebKitNet.h"

namespace Engine {

class WebKitPage final : public WebModulePage {
public:
    WebKitPage(std::shared_ptr<WebKitNet> inNet, Listener inListener);
    ~WebKitPage() override;

    void Load(const std::string& inAddress) override;
    void LoadText(const std::string& inHtml, const std::string& inBaseAddress) override;
    void Reload() override { webkit_web_view_reload(m_view); }
    void Stop() override;
    void GoBack() override;
    void SetSize(int inWidth, int inHeight) override;
    void SetBackground(Color inColor) override;
    void SetInlinePlayback(bool inIsAllowed) override;
    void SetMessageSchemes(std::vector<std::string> inSchemes) override { m_schemes = std::move(inSchemes); }
    void RunScript(const std::string& inScript, std::function<void(std::string)> inDone) override;
    void Touch(const WebTouch& inTouch) override;
    void Scroll(int inX, int inY, Vec2 inWay) override;
    void Press(WebKey inKey) override;
    void Write(const std::string& inText) override;
    void Compose(const std::string& inText) override;

private:
    // What the view draws on. A script that is unanswered keeps the view, and so this, when the page is closed.
    struct Canvas {
        WebKitPage* page; // none once it is closed
        wpe_view_backend_exportable_fdo* exportable;
    };

    static void exportBuffer(void* inCanvas, wpe_fdo_shm_exported_buffer* inBuffer);
    static void onLoadChanged(WebKitWebView*, WebKitLoadEvent inEvent, WebKitPage* inSelf);
    static gboolean onLoadFailed(WebKitWebView*, WebKitLoadEvent, const char* inAddress, GError* inError,
                                 WebKitPage* inSelf);
    static gboolean onUntrusted(WebKitWebView*, const char* inAddress, GTlsCertificate* inCertificate,
                                GTlsCertificateFlags, WebKitPage* inSelf);
    static gboolean onDecide(WebKitWebView*, WebKitPolicyDecision* inDecision, WebKitPolicyDecisionType inType,
                             WebKitPage* inSelf);
    static void onProcessEnded(WebKitWebView*, WebKitWebProcessTerminationReason, WebKitPage* inSelf);
    static gboolean onWaitedForPicture(void* inSelf);

    std::string address() const;
    void draw(wpe_fdo_shm_exported_buffer* inBuffer);
    void forgetEnd();
    void finish();

    Listener m_listener;
    std::shared_ptr<WebKitNet> m_net;
    std::vector<std::string> m_schemes;
    Canvas* m_canvas; // the view's
    wpe_view_backend* m_backend;
    WebKitWebView* m_view;
    WebKitInputMethodContext* m_method; // the view's
    std::string m_composed;
    bool m_isLeft = false; // the present page has failed or is about to be replaced: its end is not told
    bool m_isStopped = false;
    std::string m_interrupted; // the address of a load that was cancelled, until another one begins
    bool m_isDrawn = false;    // the present page, or some of it
    guint m_pictureTimer = 0;  // runs between the end of a load and its picture
};

}
