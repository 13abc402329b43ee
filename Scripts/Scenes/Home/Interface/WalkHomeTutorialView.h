#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Two masks that leave only the walk button open, for an introduction to the walk that nothing plays yet.
class WalkHomeTutorialView final : public Component {
    COMPONENT(WalkHomeTutorialView, Component)
public:
    void ToggleWalkButtonMask(bool inActive);

private:
    Ref<GameObject> m_fullscreenMask;
    Ref<GameObject> m_walkButtonMask;
};

}
