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
    void Press(const WebKey& inKey) override;

private:
    static void exportBuffer(void* inSelf, wpe_fdo_shm_exported_buffer* inBuffer);
    static void onLoadChanged(WebKitWebView*, WebKitLoadEvent inEvent, WebKitPage* inSelf);
    static gboolean onLoadFailed(WebKitWebView*, WebKitLoadEvent, const char* inAddress, GError* inError,
                                 WebKitPage* inSelf);
    static gboolean onUntrusted(WebKitWebView*, const char* inAddress, GTlsCertificate* inCertificate,
                                GTlsCertificateFlags, WebKitPage* inSelf);
    static gboolean onDecide(WebKitWebView*, WebKitPolicyDecision* inDecision, WebKitPolicyDecisionType inType,
                             WebKitPage* inSelf);
    static gboolean onWaitedForPicture(void* inSelf);

    std::string address() const;
    void finish();

    Listener m_listener;
    std::shared_ptr<WebKitNet> m_net;
    std::vector<std::string> m_schemes;
    wpe_view_backend_exportable_fdo* m_exportable;
    wpe_view_backend* m_backend;
    WebKitWebView* m_view;
    bool m_hasFailed = false;
    bool m_isStopped = false;
    std::string m_interrupted; // the address of a load that was cancelled, until another one begins
    bool m_isDrawn = false;    // the present page, or some of it
    guint m_pictureTimer = 0;  // runs between the end of a load and its picture
};

}
