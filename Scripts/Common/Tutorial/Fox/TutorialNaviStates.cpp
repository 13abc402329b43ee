/*
 * Makes one state class known to the animator graphs and gives it typed access to three flags.
 * Registration runs when the program's statics are set up; later, entering a state fills its
 * Param, through which the flags are read and set. The values live in the animator alone, so
 * nothing here can go stale.
 */
#include "Scripts/Common/Tutorial/Fox/TutorialNaviStates.h"

#include "Engine/Animation/Animator.h"

namespace Morvek {

namespace {

// Kept only for its initialiser, which does the registering. It stops at the first name that
// Register refuses.
[[maybe_unused]] const bool s_isRegistered =
    std::ranges::all_of(std::array {"Tutorial_Navi_AnimSmb", "Tutorial_Navi_FadeInSmb", "Tutorial_Navi_Jump_OutSmb",
                                    "Tutorial_Navi_OutSmb"},
                        [](const char* name) { return StateBehaviour::Register<TutorialNaviState>(name); });

}

bool Tutorial_Navi_AnimParameter::NaviOutFlg() const { return Animator->GetBool("NaviOutFlg"); }
void Tutorial_Navi_AnimParameter::SetNaviOutFlg(bool inIsOn) const { Animator->SetBool("NaviOutFlg", inIsOn); }
bool Tutorial_Navi_AnimParameter::NaviFadeFlg() const { return Animator->GetBool("NaviFadeFlg"); }
void Tutorial_Navi_AnimParameter::SetNaviFadeFlg(bool inIsOn) const { Animator->SetBool("NaviFadeFlg", inIsOn); }
bool Tutorial_Navi_AnimParameter::NaviJumpOut() const { return Animator->GetBool("NaviJumpOut"); }
void Tutorial_Navi_AnimParameter::SetNaviJumpOut(bool inIsOn) const { Animator->SetBool("NaviJumpOut", inIsOn); }

void TutorialNaviState::OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int)
{
    // Made anew at each entry, for the animator that enters; Param is empty before the first.
    Param = Make<Tutorial_Navi_AnimParameter>(&inAnimator);
}

}
