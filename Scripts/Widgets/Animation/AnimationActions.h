#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

// Each of these acts whenever its object is activated, which an effect's clip does at the right moment.
namespace Morvek {

// Sets a trigger.
class AnimationParamSetTrigger final : public Component {
    COMPONENT(AnimationParamSetTrigger, Component)
public:
    std::string KeyString; // empty: none
    OptionalRef<Engine::Animator> Animator;

protected:
    void onEnable() override;
};

// Runs what the effect's code has given it.
class AnimationFunctionPlayback final : public Component {
    COMPONENT(AnimationFunctionPlayback, Component)
public:
    std::function<void()> Action;

protected:
    void onEnable() override;
};

}
