#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Cancellation.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Hears when states and sub-machines of an animator are entered, updated and left.
class ISMBCallback {
public:
    virtual ~ISMBCallback() = default;
    virtual void OnStateEnter(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) = 0;
    virtual void OnStateExit(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) = 0;
    virtual void OnStateUpdate(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) = 0;
    virtual void OnStateMachineEnter(Animator& inAnimator, int inPathHash) = 0;
    virtual void OnStateMachineExit(Animator& inAnimator, int inPathHash) = 0;
};

// Stands on the states of a graph whose events somebody wants, and passes them on to whoever listens.
class CallbackStateMachineBehaviour final : public StateBehaviour {
public:
    ISMBCallback* Callback = nullptr;

    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;
    void OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;
    void OnStateMachineEnter(Animator& inAnimator, int inPathHash) override;
    void OnStateMachineExit(Animator& inAnimator, int inPathHash) override;
};

// The base of components that follow the states of the animator beside them, while they are enabled.
class AbstractAnimator : public Component, public ISMBCallback {
    COMPONENT(AbstractAnimator, Component)
public:
    void OnStateEnter(Animator&, AnimatorStateInfo, int) override { }
    void OnStateExit(Animator&, AnimatorStateInfo, int) override { }
    void OnStateUpdate(Animator&, AnimatorStateInfo, int) override { }
    void OnStateMachineEnter(Animator&, int) override { }
    void OnStateMachineExit(Animator&, int) override { }

    // None when there is no animator.
    Animator* AnimatorRef();
    void RebindAnimator();
    // Whether a state is current on any layer, however long it has been. By its full path.
    bool IsStatePlaying(const std::string& inPath);
    bool IsStatePlaying(int inPathHash) { return GetPlayingAnimatorStateInfo(inPathHash).has_value(); }
    std::optional<AnimatorStateInfo> GetPlayingAnimatorStateInfo(int inPathHash);

protected:
    virtual void onAnimatorComponentGot(Animator* inAnimator) { }
    virtual void setupCallbackSMBehaviours();
    virtual void clearCallbackSMBehaviours();
    void awake() override { AnimatorRef(); }
    void onEnable() override { setupCallbackSMBehaviours(); }
    void onDisable() override { clearCallbackSMBehaviours(); }

private:
    OptionalRef<Animator> m_animator;
    std::vector<Shared<CallbackStateMachineBehaviour>> m_callbackSMBArray;
};

// What happens on one layer of an animator.
class AbstractAnimatorLayer : public Counted {
public:
    AbstractAnimatorLayer(Ref<Animator> inAnimator, std::string inLayerName);

    const Ref<Animator>& animator() const { return m_animator; }
    const std::string& layerName() const { return m_layerName; }
    // Throws while the animator is inactive and the layer hasn't been found yet. -1 when there is no such layer.
    int layerIndex();

    virtual void OnEnable() { }
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateMachineEnter(Animator& inAnimator, int inPathHash);
    void OnStateMachineExit(Animator& inAnimator, int inPathHash);
    virtual void Dispose();

protected:
    virtual void onStateEnter(const AnimatorStateInfo& inInfo) { }
    virtual void onStateExit(const AnimatorStateInfo& inInfo) { }
    virtual void onStateUpdate(const AnimatorStateInfo& inInfo) { }
    virtual void onStateMachineEnter(int inPathHash) { }
    virtual void onStateMachineExit(int inPathHash) { }
    CancellationToken getCancellationTokenOnDispose() const { return m_tokenSourceOnDispose.Token(); }

private:
    bool isMine(const Animator& inAnimator, int inLayer);

    Ref<Animator> m_animator;
    std::string m_layerName;
    int m_layerIndex = -1;
    CancellationSource m_tokenSourceOnDispose;
};

// Shares the events out among its layers, which derived classes put into the list.
class AbstractLayeredAnimator : public AbstractAnimator {
    COMPONENT(AbstractLayeredAnimator, AbstractAnimator)
public:
    void OnStateEnter(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) override;
    void OnStateExit(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) override;
    void OnStateUpdate(Animator& inAnimator, AnimatorStateInfo inInfo, int inLayer) override;
    void OnStateMachineEnter(Animator& inAnimator, int inPathHash) override;
    void OnStateMachineExit(Animator& inAnimator, int inPathHash) override;

protected:
    void onEnable() override;
    void onDestroy() override;

    std::vector<Shared<AbstractAnimatorLayer>> m_layerList;
};

}
