/*
 * Shows and hides an object by setting the animator's "State" number and waiting for the state to
 * end. HideWithSkip does the same but jumps to the end of the animation.
 */
#include "Scripts/Common/Widgets/Animation/VisibleAnimator.h"

#include "Scripts/Common/Widgets/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(VisibleAnimator)

namespace {
const int PARAM_STATE_HASH = Animator::Hash("State");
}

void VisibleAnimator::awake()
{
    m_animator = GetComponent<Animator>();
    m_animator->SetKeepsState(true); // what was hidden comes back hidden
}

Task<> VisibleAnimator::play(Animation inAnimation, CancellationToken inToken)
{
    // The wait ends when the caller cancels or when this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    m_animator->Update(0);
    m_animator->SetInteger(PARAM_STATE_HASH, int(inAnimation));
    co_await AnimatorExtension::WaitForStateEnd(m_animator, linked.Token());
}

Task<> VisibleAnimator::HideWithSkip(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    Hide(linked.Token()).Forget();
    // Zero time passes, but the animator takes in the number that Hide has just set, so the test
    // below sees whether a change has begun.
    m_animator->Update(0);
    if (!IsPlayng() && !m_animator->GetNextState())
        co_return; // it is hidden already
    co_await WaitUntil([this] { return IsPlayng(); }, linked.Token());
    Skip();
}

// Starts the current state again at time 1 on layer 0, which is its end.
void VisibleAnimator::Skip() { m_animator->Play(m_animator->GetCurrentState().pathHash, 0, 1.f); }
bool VisibleAnimator::IsPlayng() const { return AnimatorExtension::IsPlaying(*m_animator); }
float VisibleAnimator::Speed() const { return m_animator->Speed(); }
void VisibleAnimator::SetSpeed(float inSpeed) { m_animator->SetSpeed(inSpeed); }

}
