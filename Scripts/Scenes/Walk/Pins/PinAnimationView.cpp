/*
 * Plays the pin view's animations as tasks that end early on the caller's token or when the
 * component is destroyed. While the sprouts grow, their animators and the view's own run side by
 * side; for the light animation the sprouts are stopped and the view's animator goes on alone. The
 * sounds of the triggers below it are gathered into one stream, so a listener needs to know only
 * this view.
 */
#include "Scripts/Scenes/Walk/Pins/PinAnimationView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Scenes/Walk/Pins/SproutView.h"

namespace Morvek {

VIEW_WITH_METHODS(PinAnimationView, (m_animator, m_sproutViewArray, m_touchTextGO, m_pinAnimator), playPinGlowAnimation)

void PinAnimationView::onEnable()
{
    // The flag is set and its old value tested in one step. A second enabling returns here;
    // otherwise each trigger would be subscribed again and its sounds sent twice.
    if (std::exchange(m_isSubscribed, true))
        return;
    for (const Ref<SproutView>& sprout : m_sproutViewArray)
        AnimatorExtension::RegisterFirstFrameUpdate(sprout->SproutAnimator());
    for (const auto* const trigger : GetGameObject().GetComponentsInChildren<PinActionSoundEventTrigger>(true)) {
        answer(trigger->OnPlayAnimationSoundObservable(), [this](const WalkSeType& sound) { m_sounds.Send(sound); });
    }
}

Task<> PinAnimationView::PlaySproutGrowAnimation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_animator->SetEnabled(true);
    std::vector<Task<>> growing;
    for (const Ref<SproutView>& sprout : m_sproutViewArray)
        growing.push_back(sprout->WaitForGrowAnimation(linked.Token()));
    // The view's own animator is one more entry, so with 8 sprouts the task is done when all 9
    // have ended.
    growing.push_back(AnimatorExtension::WaitForStateEnd(m_animator, linked.Token()));
    co_await WhenAll(std::move(growing));
}

Task<> PinAnimationView::PlaySproutLightAnimation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    for (const Ref<SproutView>& sprout : m_sproutViewArray)
        sprout->ToggleAnimatorEnabled(false);
    m_animator->SetTrigger("UserTap");
    co_await AnimatorExtension::WaitForStateEnd(m_animator, linked.Token());
}

Task<> PinAnimationView::PlayPinThrustAnimation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // A view without a pin of its own is done at once, so callers needn't ask first.
    if (!m_pinAnimator)
        co_return;
    m_pinAnimator->SetEnabled(true);
    co_await AnimatorExtension::WaitForStateEnd(m_pinAnimator, linked.Token());
}

void PinAnimationView::ToggleTouchTextActive(bool inIsActive)
{
    if (m_touchTextGO)
        m_touchTextGO->SetActive(inIsActive);
}

}
