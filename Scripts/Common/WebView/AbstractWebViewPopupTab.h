#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/System/UrlUtil.h"
#include "Scripts/Common/WebView/WebViewPage.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class WebViewController;

// One page of a web popup. The pages share the popup's web view: whoever becomes active takes it.
class AbstractWebViewPopupTab : public Component {
    COMPONENT(AbstractWebViewPopupTab, Component)
public:
    WebViewPage PageType() const { return m_pageType; }
    void Initialize(WebViewController& inWebViewController, WebViewCategory inCategory);
    void ToggleActive(bool inIsActive);

protected:
    virtual void onBecomeActive();
    virtual void onBecomeInactive() { }

    void updateWebViewRect();
    void loadTabPage(const UrlUtil::Query& inExtra = {});

    WebViewPage m_pageType = WebViewPage::Notice_Index;
    Ref<RectTransform> m_webViewFrameRT;
    Ref<WebViewController> m_webViewController;

private:
    WebViewCategory m_category = WebViewCategory::Notice;
};

}
