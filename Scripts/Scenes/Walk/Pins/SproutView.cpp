/*
 * Waits for the two animations of a sprout and gives access to its parts. Growing is only waited
 * for, while the light has to be triggered first. The animator can be switched off once the light
 * is to be moved from outside.
 */
#include "Scripts/Scenes/Walk/Pins/SproutView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(SproutView, m_animator, m_sproutRT, m_lightObjectRT, m_growAnimationName)

Animator& SproutView::SproutAnimator() const { return *m_animator; }

Task<> SproutView::WaitForGrowAnimation(CancellationToken inToken)
{
    // The wait also ends when the sprout is destroyed, even if the caller's token lives on.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await AnimatorExtension::WaitForPlayAndFinish(m_animator, m_growAnimationName, linked.Token());
}

Task<> SproutView::TriggerLightAnimation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_animator->SetTrigger("PinLightTrigger");
    co_await AnimatorExtension::WaitForPlayAndFinish(m_animator, "Pin_Light", linked.Token());
}

void SproutView::ToggleAnimatorEnabled(bool inIsEnabled) { m_animator->SetEnabled(inIsEnabled); }

}
