#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Routine.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Covers the screen with black, or uncovers it, within a second.
class FadeScript final : public Component {
    COMPONENT(FadeScript, Component)
public:
    static constexpr float MAX_ALPHA = 1.0f;

    Routine FadeIn();
    Routine FadeOut();
    void SetValue(float inAlpha);

private:
    Routine fadeIn();
    Routine fadeOut();
};

}
