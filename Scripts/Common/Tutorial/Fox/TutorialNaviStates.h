#pragma once

#include "Engine/Animation/AnimatorGraph.h"
#include "Scripts/System/VYRStateMachineParameter.h"

namespace Morvek {

// The flags of the navigator's animator.
struct Tutorial_Navi_AnimParameter final : VYRStateMachineParameter {
    using VYRStateMachineParameter::VYRStateMachineParameter;

    bool NaviOutFlg() const;
    void SetNaviOutFlg(bool inIsOn) const;
    bool NaviFadeFlg() const;
    void SetNaviFadeFlg(bool inIsOn) const;
    bool NaviJumpOut() const;
    void SetNaviJumpOut(bool inIsOn) const;
};

// Has those flags at hand from the moment its state is entered. Graphs know it by four names, one for each state:
// Tutorial_Navi_AnimSmb, Tutorial_Navi_FadeInSmb, Tutorial_Navi_Jump_OutSmb and Tutorial_Navi_OutSmb.
class TutorialNaviState final : public StateBehaviour {
public:
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer) override;

    Shared<Tutorial_Navi_AnimParameter> Param;
};

}
