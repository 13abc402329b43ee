#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekText;

// Offers to copy what a long press found on a page. A tap elsewhere closes it.
class WebViewCallout final : public Component {
    COMPONENT(WebViewCallout, Component)
public:
    void Show(const std::string& inText);

private:
    void awake() override;

    Ref<MorvekText> m_foundText;
    Ref<Button> m_copyButton;
    Ref<Button> m_elsewhereButton;
    std::string m_text;
};

}
