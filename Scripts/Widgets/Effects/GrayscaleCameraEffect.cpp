/*
 * Lays a material over a camera as an effect and raises its grey amount from 0 to 1. The effect
 * outlasts the fade and comes off at the next Play or on destruction.
 */
#include "Scripts/Widgets/Effects/GrayscaleCameraEffect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Material.h"
#include "Engine/UI/Camera.h"

namespace Morvek {

VIEW(GrayscaleCameraEffect, m_camera)

namespace {

constexpr std::string_view GRAY_PROPERTY = "_Gray";

}

Task<> GrayscaleCameraEffect::Play(float inDuration, Ref<Material> inMaterial, CancellationToken inToken)
{
    // The wait ends when the caller cancels or when this component is destroyed, whichever comes
    // first.
    const CancellationSource linked {inToken, DestroyToken()};
    // A second Play would otherwise leave the earlier effect on the camera as well.
    removeEffect();
    m_material = inMaterial;
    m_camera->AddEffect(*m_material);

    const auto setGray = [inMaterial](float amount) { inMaterial->Set(GRAY_PROPERTY, amount); };
    setGray(0);
    const Shared<Tween> fading = Tweens::To<float>([] { return 0.f; }, setGray, 1, inDuration);
    co_await fading->SetTarget(inMaterial)->Wait(linked.Token());
}

void GrayscaleCameraEffect::removeEffect()
{
    if (m_camera && m_material)
        m_camera->RemoveEffect(*m_material);
}

}
