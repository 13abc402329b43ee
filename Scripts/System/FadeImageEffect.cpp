/*
 * Fades the screen by tweening the alpha of a material that m_camera draws as an effect.
 * FadeOutScreen switches the camera on and leaves it on, so the screen stays dark until
 * FadeInScreen has reached alpha 0 and switches it off.
 */
#include "Scripts/System/FadeImageEffect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Material.h"
#include "Engine/UI/Camera.h"

namespace Morvek {

namespace {

constexpr const char* COLOR = "_Color";

}

VIEW(FadeImageEffect, m_material, m_camera)

FadeImageEffect::FadeImageEffect() = default;
FadeImageEffect::~FadeImageEffect() = default;

void FadeImageEffect::awake()
{
    // Fades write into the copy, so the material given to the view keeps its colour; onDestroy
    // destroys the copy.
    m_fadeMaterial = m_material->Copy();
    m_camera->AddEffect(*m_fadeMaterial);
    m_camera->SetEnabled(false);
}

void FadeImageEffect::onDestroy() { Destroy(m_fadeMaterial); }

Task<> FadeImageEffect::FadeOutScreen(float inDuration, CancellationToken inToken)
{
    m_camera->SetEnabled(true);
    co_await fadeTo(1, inDuration, inToken);
}

Task<> FadeImageEffect::FadeInScreen(float inDuration, CancellationToken inToken)
{
    co_await fadeTo(0, inDuration, inToken);
    m_camera->SetEnabled(false);
}

Task<> FadeImageEffect::fadeTo(float inAlpha, float inDuration, CancellationToken inToken)
{
    m_tween = Tweens::To<Color>([this] { return m_fadeMaterial->GetColor(COLOR); },
                                [this](Color color) { m_fadeMaterial->Set(COLOR, color); },
                                FadeColor.WithAlpha(inAlpha), inDuration)
                  ->SetTarget(m_fadeMaterial);
    return m_tween->Wait(inToken);
}

// m_tween is null before the first fade.
bool FadeImageEffect::IsFading() const { return m_tween && m_tween->IsActive(); }

}
