#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Common/Widgets/Animation/AnimatorExtension.h"

namespace Morvek {

// How the canvases that frame a battle leave: "EndFlag" leads them into "EndState". Done when that has played, or when
// the canvas is gone.
inline Task<> PlayClosingAnimation(Ref<Animator> inAnimator, CancellationToken inToken)
{
    if (!inAnimator)
        co_return;
    inAnimator->SetBool("EndFlag", true);
    co_await AnimatorExtension::WaitForStateEnd(inAnimator, inToken);
    co_await AnimatorExtension::WaitForPlayAndFinish(inAnimator, "EndState", inToken);
}

}
