/*
 * Registers animator behaviours under the names that graphs use and gives two of them their work:
 * one raises a flag near the end of its state, the other calls a window's function as its state is
 * left.
 */
#include "Scripts/Battle/Views/OpeningCallbacks.h"

#include "Scripts/Common/Tutorial/Features/TutorialActions.h"

namespace Morvek {

namespace {

constexpr float ALMOST_OVER = 0.99f;

[[maybe_unused]] const bool s_areRegistered[] {
    StateBehaviour::Register<OpeningSmb>("OpeningSmb"),
    StateBehaviour::Register<TextWindowFadeAnimSmb>("TextWindowFadeAnimSmb"),
    StateBehaviour::Register<TextWindowFadeAnimSmb>("TextWindowDestroySmb"),
    StateBehaviour::Register<TextWindowFadeOutAnimSmb>("TextWindowFadeOutAnimSmb"),
};

}

void OpeningSmb::OnStateUpdate(Animator& inAnimator, const AnimatorStateInfo& inInfo, int inLayer)
{
    // normalizedTime is 1 at the end of the first pass, so the flag goes up at 99 % of it.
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
