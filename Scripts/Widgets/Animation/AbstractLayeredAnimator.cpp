/*
 * Hands the animator's events to the layers in the order of the list; each layer decides for
 * itself whether an event is its own. The loops run over a copy, so a layer may add or remove
 * layers during a call, and one added then doesn't hear that event.
 */
#include "Scripts/Widgets/Animation/AbstractLayeredAnimator.h"

namespace Morvek {

VIEW(AbstractLayeredAnimator)

void AbstractLayeredAnimator::OnStateEnter(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer)
{
    for (const auto& layer : std::vector(m_layerList))
        layer->OnStateEnter(inAnimator, inInfo, inLayer);
}

void AbstractLayeredAnimator::OnStateExit(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer)
{
    for (const auto& layer : std::vector(m_layerList))
        layer->OnStateExit(inAnimator, inInfo, inLayer);
}

void AbstractLayeredAnimator::OnStateUpdate(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer)
{
    for (const auto& layer : std::vector(m_layerList))
        layer->OnStateUpdate(inAnimator, inInfo, inLayer);
}

void AbstractLayeredAnimator::OnStateMachineEnter(Animator& inAnimator, int inPathHash)
{
    for (const auto& layer : std::vector(m_layerList))
        layer->OnStateMachineEnter(inAnimator, inPathHash);
}

void AbstractLayeredAnimator::OnStateMachineExit(Animator& inAnimator, int inPathHash)
{
    for (const auto& layer : std::vector(m_layerList))
        layer->OnStateMachineExit(inAnimator, inPathHash);
}

void AbstractLayeredAnimator::onEnable()
{
    // Hooked up before the layers are told, so that events caused by their OnEnable can already
    // arrive.
    setupCallbackSMBehaviours();
    for (const auto& layer : std::vector(m_layerList))
        layer->OnEnable();
}

void AbstractLayeredAnimator::onDestroy()
{
    // The list is emptied first, so nothing called from Dispose can reach a layer through it.
    for (const auto& layer : std::exchange(m_layerList, {}))
        layer->Dispose();
}

}
