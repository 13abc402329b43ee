#include "Scripts/Common/Tutorial/Fox/TutorialNaviStates.h"

#include "Engine/Animation/Animator.h"

namespace Morvek {

namespace {

[[maybe_unused]] const bool s_isRegistered = std::ranges::all_of(
    std::array {"Tutorial_Navi_AnimSmb", "Tutorial_Navi_FadeInSmb", "Tutorial_Navi_Jump_OutSmb",
                "Tutorial_Navi_OutSmb"},
    [](const char* name) {
        return StateBehaviour::Register(name, []() -> Shared<StateBehaviour> { return new TutorialNaviState; });
    });

}

bool Tutorial_Navi_AnimParameter::NaviOutFlg() const { return Animator->GetBool(Engine::Animator::Hash("NaviOutFlg")); }
bool Tutorial_Navi_AnimParameter::NaviFadeFlg() const
{
    return Animator->GetBool(Engine::Animator::Hash("NaviFadeFlg"));
}
bool Tutorial_Navi_AnimParameter::NaviJumpOut() const
{
    return Animator->GetBool(Engine::Animator::Hash("NaviJumpOut"));
}

void TutorialNaviState::OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int)
{
    Param = Make<Tutorial_Navi_AnimParameter>(&inAnimator);
}

}
