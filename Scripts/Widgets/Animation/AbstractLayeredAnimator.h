/*
 * Declares a component that leaves the handling of events to separate layer objects. It inherits
 * the hooking of the behaviours and adds the list and the passing on.
 */
#pragma once

#include "Scripts/Widgets/Animation/AbstractAnimator.h"
#include "Scripts/Widgets/Animation/AbstractAnimatorLayer.h"

namespace Morvek {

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
    // An override must call this one, or the behaviours aren't hooked.
    void onEnable() override;
    void onDestroy() override;

    // Holds no null, as entries are called unchecked.
    std::vector<Shared<AbstractAnimatorLayer>> m_layerList;
};

}
