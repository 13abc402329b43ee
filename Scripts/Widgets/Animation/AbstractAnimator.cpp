/*
 * Finds the animator beside a component and hooks the component to the callback behaviours on its
 * states. Enabling makes it their Callback and disabling clears that again; in between, events
 * arrive in its OnState methods. Asking whether a state is playing needs no hook, as it goes
 * through the animator's layers.
 */
#include "Scripts/Widgets/Animation/AbstractAnimator.h"

namespace Morvek {

VIEW(AbstractAnimator, m_animator)

Animator* AbstractAnimator::AnimatorRef()
{
    // An animator that a view has set is still told once. Without one, each call searches again
    // and tells null.
    if (!m_animator || !m_isAnimatorTold) {
        if (!m_animator)
            m_animator = GetComponent<Animator>();
        m_isAnimatorTold = true;
        onAnimatorComponentGot(m_animator.Get());
    }
    return m_animator.Get();
}

void AbstractAnimator::setupCallbackSMBehaviours()
{
    Animator* const animator = AnimatorRef();
    if (!animator)
        return;
    m_callbackSMBArray.clear();
    for (CallbackStateMachineBehaviour* behaviour : animator->GetBehaviours<CallbackStateMachineBehaviour>()) {
        behaviour->Callback = this;
        m_callbackSMBArray.push_back(behaviour);
    }
}

void AbstractAnimator::clearCallbackSMBehaviours()
{
    for (const auto& behaviour : std::exchange(m_callbackSMBArray, {}))
        behaviour->Callback = nullptr;
}

void AbstractAnimator::RebindAnimator()
{
    // The behaviours are fetched anew after Rebind, so those held until now must let go of this
    // component first.
    clearCallbackSMBehaviours();
    if (Animator* const animator = AnimatorRef())
        animator->Rebind();
    setupCallbackSMBehaviours();
}

bool AbstractAnimator::IsStatePlaying(const std::string& inPath)
{
    return !inPath.empty() && IsStatePlaying(Animator::Hash(inPath));
}

std::optional<AnimatorStateInfo> AbstractAnimator::GetPlayingAnimatorStateInfo(int inPathHash)
{
    const Animator* const animator = AnimatorRef();
    for (int layer = 0; animator && layer < animator->LayerCount(); ++layer) {
        const AnimatorStateInfo info = animator->GetCurrentState(layer);
        if (info.pathHash == inPathHash)
            return info;
    }
    return {};
}

}
