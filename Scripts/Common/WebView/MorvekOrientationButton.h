#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// Opens the help pages by itself, at a topic of LinkParams. View: Controls/HelpButton.
class MorvekOrientationButton final : public Component {
    COMPONENT(MorvekOrientationButton, Component)
public:
    const std::string& Link() const { return m_link; }
    void SetLink(std::string inLink) { m_link = std::move(inLink); }

protected:
    void awake() override;

private:
    Ref<Button> m_button;
    std::string m_link;
};

}
