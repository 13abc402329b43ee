/*
 * Declares the base of a web popup's pages. Initialize hands in the shared controller, the
 * category and the popup's arguments, and a derived page steps in through the three protected
 * hooks.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/System/Notifications/WebViewPage.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

class AbstractWebViewPopupTabView;
class WebViewController;
struct AbstractWebViewPopupArguments;

// One page of a web popup. The pages share the popup's web view: whoever becomes active takes it.
class AbstractWebViewPopupTab : public Component {
    COMPONENT(AbstractWebViewPopupTab, Component)
public:
    WebViewPage PageType() const { return m_pageType; }
    void Initialize(WebViewController& inWebViewController, WebViewCategory inCategory,
                    const AbstractWebViewPopupArguments& inArguments);
    void ToggleActive(bool inIsActive);

protected:
    virtual void onInitialize(const AbstractWebViewPopupArguments& inArguments) { }
    // Unlike the two hooks around it, this one is not empty in the base, so an override that
    // doesn't call it drops the base's work.
    virtual void onBecomeActive();
    virtual void onBecomeInactive() { }

    void updateWebViewRect();
    void loadTabPage(const UrlUtil::Query& inExtra = {});

    // Index page of notices by default, in step with the category below.
    WebViewPage m_pageType = WebViewPage::Notice_Index;
    Ref<AbstractWebViewPopupTabView> m_tabView;
    Ref<WebViewController> m_webViewController;

private:
    WebViewCategory m_category = WebViewCategory::Notice;
};

}
