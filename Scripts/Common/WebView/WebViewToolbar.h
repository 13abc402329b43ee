#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class WebView;
}

namespace Morvek {

// Lies at the top of a page: back, forward, load again, close.
class WebViewToolbar final : public Component {
    COMPONENT(WebViewToolbar, Component)
public:
    void Initialize(WebView& inPage);

private:
    Ref<Button> m_backButton;
    Ref<Button> m_forwardButton;
    Ref<Button> m_reloadButton;
    Ref<Button> m_closeButton;
};

}
