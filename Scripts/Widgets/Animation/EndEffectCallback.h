#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// On an effect's template: what is to be done when its animation has reached its end, and the animator that plays it.
class EndEffectCallback final : public Component {
    COMPONENT(EndEffectCallback, Component)
public:
    std::function<void()> EndDelegate;
    const Ref<Animator>& EndEffectAnimator() const { return m_endEffectAnimator; }

private:
    Ref<Animator> m_endEffectAnimator;
};

}
