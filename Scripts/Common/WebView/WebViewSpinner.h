#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class WebView;
}

namespace Morvek {

// Turns in the middle of a page while that is loading.
class WebViewSpinner final : public Component {
    COMPONENT(WebViewSpinner, Component)
public:
    void Initialize(WebView& inPage);

private:
    void lateUpdate() override;

    Ref<GameObject> m_wheel;
    Ref<WebView> m_page;
};

}
