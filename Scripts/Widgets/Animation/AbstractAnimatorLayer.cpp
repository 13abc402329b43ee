/*
 * Narrows the events of an animator down to one of its layers. State events pass when both
 * animator and layer index agree; sub-machine events carry no layer and pass when the animator
 * does. The index is looked up by name while the animator is on, and then kept until Dispose.
 */
#include "Scripts/Widgets/Animation/AbstractAnimatorLayer.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

AbstractAnimatorLayer::AbstractAnimatorLayer(Ref<Animator> inAnimator, std::string inLayerName)
    : m_animator(inAnimator), m_layerName(std::move(inLayerName))
{
    // Otherwise the index stays -1, and layerIndex() looks it up when it is first needed.
    if (isAnimatorOn())
        m_layerIndex = m_animator->LayerIndex(m_layerName);
}

// Asks its object and its flag: on the way back the layers are told before the animator itself has been enabled.
bool AbstractAnimatorLayer::isAnimatorOn() const
{
    return m_animator && m_animator->IsEnabled() && m_animator->GetGameObject().IsActive();
}

int AbstractAnimatorLayer::layerIndex()
{
    if (m_layerIndex >= 0)
        return m_layerIndex;
    if (!isAnimatorOn())
        throw std::logic_error("An animator's layers are known only while it is active");
    // A name that isn't found leaves -1, so the next call looks again.
    m_layerIndex = m_animator->LayerIndex(m_layerName);
    return m_layerIndex;
}

bool AbstractAnimatorLayer::isMine(const Animator& inAnimator, int inLayer)
{
    // The animator is compared first, so an event of another one never makes layerIndex() throw.
    return m_animator == &inAnimator && layerIndex() == inLayer;
}

void AbstractAnimatorLayer::OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (isMine(inAnimator, inLayer))
        onStateEnter(inInfo);
}

void AbstractAnimatorLayer::OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (isMine(inAnimator, inLayer))
        onStateExit(inInfo);
}

void AbstractAnimatorLayer::OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (isMine(inAnimator, inLayer))
        onStateUpdate(inInfo);
}

void AbstractAnimatorLayer::OnStateMachineEnter(Animator& inAnimator, int inPathHash)
{
    if (m_animator == &inAnimator)
        onStateMachineEnter(inPathHash);
}

void AbstractAnimatorLayer::OnStateMachineExit(Animator& inAnimator, int inPathHash)
{
    if (m_animator == &inAnimator)
        onStateMachineExit(inPathHash);
}

void AbstractAnimatorLayer::Dispose()
{
    // From here on no event gets through, since null equals no animator's address.
    m_animator = nullptr;
    m_layerName.clear();
    m_layerIndex = -1;
    // Comes last, so that work ended by it finds the layer already cleared.
    m_tokenSourceOnDispose.Cancel();
}

}
