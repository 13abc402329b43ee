#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// The layout of one tab of a web popup.
class AbstractWebViewPopupTabView : public Component {
    COMPONENT(AbstractWebViewPopupTabView, Component)
public:
    // What the web view covers while this tab is shown.
    RectTransform& WebViewFrameRT() const;

private:
    Ref<RectTransform> m_webViewFrameRT;
};

// The plain one, with nothing but the page.
class WebViewPopupTabDefaultView final : public AbstractWebViewPopupTabView {
    COMPONENT(WebViewPopupTabDefaultView, AbstractWebViewPopupTabView)
};

}
