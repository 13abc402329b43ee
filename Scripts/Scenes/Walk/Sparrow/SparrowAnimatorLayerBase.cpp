/*
 * Drives one animator layer in two ways: SetState jumps straight into a state, while play pulls a
 * trigger and waits for the state to end. m_state holds the wanted state until onStateEnter sets
 * it to the one the graph has entered, which is how a wait learns that another state took over.
 */
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimatorLayerBase.h"

namespace Morvek {

namespace {

int triggerOf(SparrowAnimatorLayerBase::StateEnum inState)
{
    return Animator::Hash(Format("Play{}", EnumName(inState)));
}

}

SparrowAnimatorLayerBase::SparrowAnimatorLayerBase(Ref<Animator> inAnimator, const std::string& inLayerName)
    : AbstractAnimatorLayer(inAnimator, inLayerName)
{
    // The index is the enum's value: with the layer name "Base", slot 0 holds the hash of
    // "Base.Default".
    for (size_t i = 0; i < m_stateHashes.size(); ++i)
        m_stateHashes[i] = Animator::Hash(Format("{}.{}", inLayerName, EnumName(StateEnum(i))));
}

void SparrowAnimatorLayerBase::SetState(StateEnum inState)
{
    if (!animator())
        return;
    if (isAnimatorOn()) {
        // Starts at 1, as Default has no trigger. One left pending could pull the graph out of the
        // state entered below.
        for (size_t i = size_t(StateEnum::PinAppear); i < m_stateHashes.size(); ++i)
            animator()->ResetTrigger(triggerOf(StateEnum(i)));
        animator()->Play(hashOf(inState), layerIndex(), 0.f);
    }
    // Kept even while the animator is off, so that OnEnable can enter it later.
    m_state = inState;
}

void SparrowAnimatorLayerBase::onStateEnter(const AnimatorStateInfo& inInfo)
{
    // A match at index 5 means TopJump; an unknown hash leaves m_state as it was.
    const auto found = std::ranges::find(m_stateHashes, inInfo.pathHash);
    if (found != m_stateHashes.end())
        m_state = StateEnum(found - m_stateHashes.begin());
}

bool SparrowAnimatorLayerBase::isPlaying(StateEnum inState)
{
    if (m_state != inState || !animator())
        return false;
    const AnimatorStateInfo current = animator()->GetCurrentState(layerIndex());
    // Another hash here means the trigger has not taken effect yet, which still counts as playing.
    // A looping state does not end by its time.
    return current.pathHash != hashOf(inState) || current.isLooping || current.normalizedTime < 1;
}

Task<> SparrowAnimatorLayerBase::play(StateEnum inState, CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenOnDispose()};
    // Set before the wait, or isPlaying would see the old state and end it at once.
    m_state = inState;
    animator()->SetTrigger(triggerOf(inState));
    co_await WaitUntil([this, inState] { return !isPlaying(inState); }, linked.Token());
}

}
