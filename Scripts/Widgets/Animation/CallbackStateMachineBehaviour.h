#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Base/Engine.h"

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

}
