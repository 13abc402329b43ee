#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
class Material;
class Tween;
}

namespace Morvek {

// Darkens all that stands on the screen, while the screen itself turns.
class FadeImageEffect final : public Component {
    COMPONENT(FadeImageEffect, Component)
public:
    FadeImageEffect();
    ~FadeImageEffect() override;

    Task<> FadeOutScreen(float inDuration, CancellationToken inToken);
    Task<> FadeInScreen(float inDuration, CancellationToken inToken);
    bool IsFading() const;

    Color FadeColor = Color::BLACK; // its alpha doesn't count

protected:
    void awake() override;
    void onDestroy() override;

private:
    Task<> fadeTo(float inAlpha, float inDuration, CancellationToken inToken);

    Ref<Material> m_material;
    Ref<Engine::Camera> m_camera;
    Ref<Material> m_fadeMaterial; // its own copy
    Shared<Tween> m_tween;
};

}
