#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/System/VYRStateMachineParameter.h"

namespace Morvek {

// Behaviours of graphs from the time before the present openings and tutorials.

struct OpeningParameter : VYRStateMachineParameter {
    using VYRStateMachineParameter::VYRStateMachineParameter;

    bool EndFlag() const { return Animator->GetBool("EndFlag"); }
    void SetEndFlag(bool inIsSet) const { Animator->SetBool("EndFlag", inIsSet); }
};

// Raises "EndFlag" just before its state is over.
class OpeningSmb final : public StateBehaviour {
public:
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        Param = Make<OpeningParameter>(&inAnimator);
    }
    void OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;

    Shared<OpeningParameter> Param;
};

struct TextWindowFadeAnimParameter : VYRStateMachineParameter {
    using VYRStateMachineParameter::VYRStateMachineParameter;

    bool TextWindowFadeOutFlg() const { return Animator->GetBool("TextWindowFadeOutFlg"); }
    void SetTextWindowFadeOutFlg(bool inIsSet) const { Animator->SetBool("TextWindowFadeOutFlg", inIsSet); }
};

// Graphs also know it as TextWindowDestroySmb.
class TextWindowFadeAnimSmb : public StateBehaviour {
public:
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        Param = Make<TextWindowFadeAnimParameter>(&inAnimator);
    }

    Shared<TextWindowFadeAnimParameter> Param;
};

// When a tutorial's window that is to go has faded, it calls the method that the window names.
class TextWindowFadeOutAnimSmb final : public TextWindowFadeAnimSmb {
public:
    void OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;
};

}
