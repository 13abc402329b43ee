#include "Scripts/Base/Animation/VisibleAnimator.h"

#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(VisibleAnimator)

namespace {
const int PARAM_STATE_HASH = Animator::Hash("State");
}

void VisibleAnimator::awake()
{
    animator().SetKeepsState(true); // what was hidden comes back hidden
    animator().Update(0);
    if (animator().GetInteger(PARAM_STATE_HASH) == int(Animation::Hide))
        Skip(); // what begins hidden is so at once
}

Animator& VisibleAnimator::animator() const
{
    if (!m_animator)
        m_animator = GetComponent<Animator>();
    return *m_animator;
}

Task<> VisibleAnimator::play(Animation inAnimation, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    if (const auto group = GetComponent<CanvasGroup>())
        group->SetBlockingTouches(inAnimation == Animation::Show); // nobody can press what is hidden
    animator().Update(0);
    animator().SetInteger(PARAM_STATE_HASH, int(inAnimation));
    animator().Update(0); // it has begun: the wait would take the state before it for this one's end
    // What is put away meanwhile moves no further, and whoever waits for it may have locked the screen.
    const bool wasSeen = IsActiveAndEnabled();
    const auto isPutAway = [&] { return wasSeen && !IsActiveAndEnabled(); };
    co_await WaitUntil([&] { return !IsPlayng() || isPutAway(); }, linked.Token());
    if (isPutAway())
        Skip();
}

Task<> VisibleAnimator::HideWithSkip(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    Hide(linked.Token()).Forget();
    animator().Update(0);
    if (!IsPlayng() && !animator().GetNextState())
        co_return; // it is hidden already
    // A long frame may have taken it to its end by then.
    co_await WaitUntil([this] { return IsPlayng() || !animator().GetNextState(); }, linked.Token());
    Skip();
}

void VisibleAnimator::Skip() { animator().Play(animator().GetCurrentState().pathHash, 0, 1.f); }
bool VisibleAnimator::IsPlayng() const { return AnimatorExtension::IsPlaying(animator()); }
float VisibleAnimator::Speed() const { return animator().Speed(); }
void VisibleAnimator::SetSpeed(float inSpeed) { animator().SetSpeed(inSpeed); }

}
