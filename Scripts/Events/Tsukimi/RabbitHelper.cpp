/*
 * Animates the rabbit's figure, while the map moves it from square to square. Fading, facing and
 * turning act on the whole object, hopping on the body inside it, so a hop doesn't disturb the
 * movement along a path. FadeIn must come before Stop, since it creates the hopping that Stop
 * ends; ShowAtRest needs neither.
 */
#include "Scripts/Events/Tsukimi/RabbitHelper.h"

#include "Engine/UI/CanvasGroup.h"

namespace Morvek {

VIEW(RabbitHelper, m_group, m_body)

namespace {

constexpr float FADE_SECONDS = 0.4f, HOP_SECONDS = 0.16f, HOP_HEIGHT = 20, TURN_SECONDS = 0.5f;

}

Task<> RabbitHelper::FadeIn(CancellationToken inToken)
{
    m_group->SetAlpha(0);
    GetGameObject().SetActive(true);
    co_await Tweens::Fade(*m_group, 1, FADE_SECONDS)->Wait(inToken);
    // The loop has no end and isn't awaited, so FadeIn returns with the rabbit hopping: 20 up in
    // 0.16 seconds, and the same back.
    m_hopping = Tweens::MoveAnchoredY(*m_body, m_body->AnchoredPosition().y + HOP_HEIGHT, HOP_SECONDS);
    m_hopping->SetEase(Ease::OutQuad)->SetLoops(-1, LoopType::Yoyo);
}

Task<> RabbitHelper::Stop(CancellationToken inToken)
{
    // Killing the loop leaves the body at any height between 0 and 20, so it is brought down to 0.
    m_hopping->Kill();
    co_await Tweens::MoveAnchoredY(*m_body, 0, HOP_SECONDS)->Wait(inToken);
}

void RabbitHelper::ShowAtRest()
{
    m_group->SetAlpha(1);
    GetGameObject().SetActive(true);
}

void RabbitHelper::Face(float inDirection)
{
    m_direction = inDirection;
    GetTransform().SetLocalScale({inDirection, 1, 1});
}

Task<> RabbitHelper::Turn(float inDirection, CancellationToken inToken)
{
    // The new direction counts from the start of the turn, not from its end.
    m_direction = inDirection;
    return Tweens::Scale(GetTransform(), {inDirection, 1, 1}, TURN_SECONDS)->Wait(std::move(inToken));
}

}
