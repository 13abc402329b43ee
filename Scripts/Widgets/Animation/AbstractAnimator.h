#pragma once

#include "Scripts/Widgets/Animation/CallbackStateMachineBehaviour.h"

namespace Morvek {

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
    OptionalRef<Animator> m_animator; // a view may have set it
    bool m_isAnimatorTold = false;
    std::vector<Shared<CallbackStateMachineBehaviour>> m_callbackSMBArray;
};

}
