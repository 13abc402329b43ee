#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"

namespace Morvek {

// How the canvases that frame a battle leave: "EndFlag" leads them into "EndState". Done when that has played, or when
// the canvas is gone. From there one may go on to "Clearing", which a slow frame reaches at once.
inline Task<> PlayClosingAnimation(Ref<Animator> inAnimator, CancellationToken inToken)
{
    if (!inAnimator)
        co_return;
    inAnimator->SetBool("EndFlag", true);
    const auto hasPlayed = [inAnimator] {
        if (!inAnimator)
            return true;
        const int state = inAnimator->GetCurrentState().nameHash;
        return state == Animator::Hash("Clearing")
            || (state == Animator::Hash("EndState") && !AnimatorExtension::IsPlaying(*inAnimator));
    };
    co_await WaitUntil(hasPlayed, inToken);
}

}
