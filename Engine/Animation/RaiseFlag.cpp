#include "Engine/Animation/Animator.h"

namespace Engine {

namespace {

// "behaviour=RaiseFlag(EndFlag)" on a state: entering it sets that flag of the animator, for code that waits for it.
class RaiseFlag final : public StateBehaviour {
public:
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        inAnimator.SetBool(argument, true);
    }
};

[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<RaiseFlag>("RaiseFlag");

}

}
