#pragma once

#include "Scripts/System/StoppedScene.h"

namespace Engine {
class Button;
class CanvasGroup;
}

namespace Morvek {

class MorvekText;

// The server doesn't know this session any more, after a login on another device for example.
class TokenErrorScene final : public StoppedScene {
    COMPONENT(TokenErrorScene, StoppedScene)
private:
    void setUp() override;
    void reboot();

    Ref<CanvasGroup> m_touches; // of the whole screen
    Ref<MorvekText> m_errorText;
    Ref<Button> m_applyButton;
};

}
