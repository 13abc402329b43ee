/*
 * Carries state events from an animator's graph to the component beside it and on to that
 * component's layers. Enabling the component writes it into the Callback of each
 * CallbackStateMachineBehaviour in the graph, and disabling takes it out again.
 * AbstractLayeredAnimator hands each event to all its layers, and a layer acts on it only if
 * animator and layer index are its own. Layers find their index late, because an inactive animator
 * can't tell it.
 */
#include "Scripts/Common/Widgets/Animation/AbstractAnimator.h"

namespace Morvek {

VIEW(AbstractAnimator, m_animator)
VIEW(AbstractLayeredAnimator)

namespace {
// The variable exists only so that Register runs during static initialisation; its value is never
// read.
[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register(
    "CallbackStateMachineBehaviour", []() -> Shared<StateBehaviour> { return new CallbackStateMachineBehaviour; });
}

// Callback is null while no component listens, and the event is then dropped. The other handlers
// of this class do the same.
void CallbackStateMachineBehaviour::OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateEnter(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateExit(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (Callback)
        Callback->OnStateUpdate(inAnimator, inInfo, inLayer);
}

void CallbackStateMachineBehaviour::OnStateMachineEnter(Animator& inAnimator, int inPathHash)
{
    if (Callback)
        Callback->OnStateMachineEnter(inAnimator, inPathHash);
}

void CallbackStateMachineBehaviour::OnStateMachineExit(Animator& inAnimator, int inPathHash)
{
    if (Callback)
        Callback->OnStateMachineExit(inAnimator, inPathHash);
}

// Looks the animator up once and keeps it. While there is none, each call searches again and calls
// onAnimatorComponentGot with null, so overrides must accept null.
Animator* AbstractAnimator::AnimatorRef()
{
    if (!m_animator) {
        m_animator = GetComponent<Animator>();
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
        // A behaviour has room for one listener, so the component that was set up last gets the
        // events.
        behaviour->Callback = this;
        m_callbackSMBArray.push_back(behaviour);
    }
}

void AbstractAnimator::clearCallbackSMBehaviours()
{
    // The list is emptied first, while the exchanged copy keeps the behaviours alive until their
    // pointers are cleared.
    for (const auto& behaviour : std::exchange(m_callbackSMBArray, {}))
        behaviour->Callback = nullptr;
}

// Listeners are taken off before the rebind, so its events don't reach this component, and the
// behaviours are collected again afterwards.
void AbstractAnimator::RebindAnimator()
{
    clearCallbackSMBehaviours();
    if (Animator* const animator = AnimatorRef())
        animator->Rebind();
    setupCallbackSMBehaviours();
}

bool AbstractAnimator::IsStatePlaying(const std::string& inPath)
{
    return !inPath.empty() && IsStatePlaying(Animator::Hash(inPath));
}

// Searches from layer 0 upwards and returns the first match, so a state that is current on two
// layers is reported for the lower one. The result is empty when there is no animator.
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

AbstractAnimatorLayer::AbstractAnimatorLayer(Ref<Animator> inAnimator, std::string inLayerName)
    : m_animator(inAnimator), m_layerName(std::move(inLayerName))
{
    // An inactive animator leaves the index at -1, and layerIndex() looks it up at first need.
    if (m_animator && m_animator->IsActiveAndEnabled())
        m_layerIndex = m_animator->LayerIndex(m_layerName);
}

int AbstractAnimatorLayer::layerIndex()
{
    // Only a found index is kept; after -1 the name is looked up again at the next call.
    if (m_layerIndex >= 0)
        return m_layerIndex;
    if (!m_animator || !m_animator->IsActiveAndEnabled())
        throw std::logic_error("An animator's layers are known only while it is active");
    m_layerIndex = m_animator->LayerIndex(m_layerName);
    return m_layerIndex;
}

// The animator is compared first, so layerIndex(), which may throw, is not reached for another
// animator's events or after Dispose.
bool AbstractAnimatorLayer::isMine(const Animator& inAnimator, int inLayer)
{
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

// Sub-machine events carry no layer number, so every layer object on this animator gets them,
// whichever layer they came from.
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

// With the animator gone no later event matches, and layerIndex() throws. The token is cancelled
// last, so work that wakes on it finds the layer already cleared.
void AbstractAnimatorLayer::Dispose()
{
    m_animator = nullptr;
    m_layerName.clear();
    m_layerIndex = -1;
    m_tokenSourceOnDispose.Cancel();
}

// Goes through a copy of the list, so a handler may add or remove layers without breaking the
// loop; the copy also keeps each layer alive until its turn is over. The methods below do
// likewise.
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
    // Comes before the layers' OnEnable, so that events which a layer sets off there already find
    // their listener.
    setupCallbackSMBehaviours();
    for (const auto& layer : std::vector(m_layerList))
        layer->OnEnable();
}

void AbstractLayeredAnimator::onDestroy()
{
    // The member list is empty before the first Dispose runs, so an event raised meanwhile reaches
    // no layer through it.
    for (const auto& layer : std::exchange(m_layerList, {}))
        layer->Dispose();
}

}
