#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class RectTransform;
}

namespace Morvek {

// A sprout that springs up where a pin has been placed, and turns into a light.
class SproutView final : public Component {
    COMPONENT(SproutView, Component)
public:
    Task<> WaitForGrowAnimation(CancellationToken inToken); // begins when its object is shown
    Task<> TriggerLightAnimation(CancellationToken inToken);
    void ToggleAnimatorEnabled(bool inIsEnabled);

    Animator& SproutAnimator() const;
    RectTransform& SproutRT() const { return *m_sproutRT; }
    RectTransform& LightObjectRT() const { return *m_lightObjectRT; }

private:
    Ref<Animator> m_animator;
    Ref<RectTransform> m_sproutRT;
    Ref<RectTransform> m_lightObjectRT;
    std::string m_growAnimationName = "Grow";
};

}
