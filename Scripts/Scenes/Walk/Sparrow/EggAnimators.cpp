/*
 * Drives the animators of the egg's three effects. The hatchable egg enters its states directly,
 * the returning egg goes by triggers, and the waking egg leaves its clip to a one-shot animator.
 * Waits also end when the component is destroyed.
 */
#include "Scripts/Scenes/Walk/Sparrow/EggAnimators.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(HatchableAnimator, m_animator)
VIEW_WITH_METHODS(RehatchableAnimator, (m_oneShotAnimator), NotifyPlaySeEvent)
VIEW(BackToEggAnimator, m_animator)

namespace {

const int HATCHABLE_STATE = Animator::Hash("Hatchable"), PRESS = Animator::Hash("Press");

void enter(Animator& ioAnimator, int inState)
{
    // Evaluates the animator without moving time on, before the state starts from its beginning on
    // layer 0.
    ioAnimator.Update(0);
    ioAnimator.Play(inState, 0, 0.f);
}

}

// False while the egg is being pressed, since the current state is then another one.
bool HatchableAnimator::IsHatchable() const { return m_animator->GetCurrentState().nameHash == HATCHABLE_STATE; }

void HatchableAnimator::PlayHatchable()
{
    // A call on an inactive object is lost, not remembered.
    if (GetGameObject().IsActive())
        enter(*m_animator, HATCHABLE_STATE);
}

void HatchableAnimator::PlayPressing() { enter(*m_animator, PRESS); }

void RehatchableAnimator::Standby() { m_oneShotAnimator->Standby(); }

Task<> RehatchableAnimator::Play(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_oneShotAnimator->Play(linked.Token());
}

void BackToEggAnimator::SetEnabled(bool inIsEnabled) { m_animator->SetEnabled(inIsEnabled); }

Task<> BackToEggAnimator::play(std::string inState, CancellationToken inToken)
{
    // The linked source must live as long as the wait, so the method awaits here and doesn't just
    // return the inner task.
    const CancellationSource linked {inToken, DestroyToken()};
    m_animator->SetTrigger(inState);
    co_await AnimatorExtension::WaitForPlayAndFinish(m_animator, inState, linked.Token());
}

}
