#include "Scripts/Battle/Views/OpeningCallbacks.h"

#include "Scripts/Common/Tutorial/Features/TutorialActions.h"

namespace Morvek {

namespace {

constexpr float ALMOST_OVER = 0.99f;

template<class Behaviour>
bool add(const char* inName)
{
    return StateBehaviour::Register(inName, []() -> Shared<StateBehaviour> { return new Behaviour; });
}

[[maybe_unused]] const bool s_areRegistered[] {
    add<OpeningSmb>("OpeningSmb"), add<TextWindowFadeAnimSmb>("TextWindowFadeAnimSmb"),
    add<TextWindowFadeAnimSmb>("TextWindowDestroySmb"), add<TextWindowFadeOutAnimSmb>("TextWindowFadeOutAnimSmb")};

}

void OpeningSmb::OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    if (inInfo.normalizedTime >= ALMOST_OVER)
        Param->SetEndFlag(true);
}

void TextWindowFadeOutAnimSmb::OnStateExit(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    const auto window = inAnimator.GetComponent<TutorialTextWindowScript>();
    if (window && window->DestroyFlag && !window->FuncName.IsEmpty())
        window->FuncName();
}

}
