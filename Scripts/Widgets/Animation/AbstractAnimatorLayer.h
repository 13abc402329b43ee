/*
 * Describes an object that looks after one layer on behalf of a component. The owner passes events
 * to the public OnState methods, and those that concern the layer reach the protected onState
 * methods, which derived classes override. Tasks of a layer can take its token to end with it.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Cancellation.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What happens on one layer of an animator.
class AbstractAnimatorLayer : public Counted {
public:
    AbstractAnimatorLayer(Ref<Animator> inAnimator, std::string inLayerName);

    const Ref<Animator>& animator() const { return m_animator; }
    const std::string& layerName() const { return m_layerName; }
    // Throws while the animator is inactive and the layer hasn't been found yet. -1 when there is no such layer.
    int layerIndex();

    // AbstractLayeredAnimator calls this each time it is enabled, so an override must bear
    // repetition.
    virtual void OnEnable() { }
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer);
    void OnStateMachineEnter(Animator& inAnimator, int inPathHash);
    void OnStateMachineExit(Animator& inAnimator, int inPathHash);
    // An override must call this one too, or events keep coming and the token isn't cancelled.
    virtual void Dispose();

protected:
    bool isAnimatorOn() const;
    virtual void onStateEnter(const AnimatorStateInfo& inInfo) { }
    virtual void onStateExit(const AnimatorStateInfo& inInfo) { }
    virtual void onStateUpdate(const AnimatorStateInfo& inInfo) { }
    virtual void onStateMachineEnter(int inPathHash) { }
    virtual void onStateMachineExit(int inPathHash) { }
    // Cancelled by Dispose; disabling the owner leaves it alone.
    CancellationToken getCancellationTokenOnDispose() const { return m_tokenSourceOnDispose.Token(); }

private:
    bool isMine(const Animator& inAnimator, int inLayer);

    Ref<Animator> m_animator;
    std::string m_layerName;
    // -1 until it has been found.
    int m_layerIndex = -1;
    CancellationSource m_tokenSourceOnDispose;
};

}
