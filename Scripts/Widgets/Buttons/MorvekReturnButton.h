#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// Goes one step back by itself: within the screen if that has asked for it, else to the screen before.
// View: Controls/BackButton.
class MorvekReturnButton final : public Component {
    COMPONENT(MorvekReturnButton, Component)
protected:
    void awake() override;

private:
    Ref<Button> m_button;
};

}
