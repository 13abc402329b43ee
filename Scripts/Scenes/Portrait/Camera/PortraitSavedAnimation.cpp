/*
 * Fades the notice of a saved picture in, holds it and fades it out again, as one awaited sequence
 * of 0.35 + 0.75 + 0.35 = 1.45 seconds.
 */
#include "Scripts/Scenes/Portrait/Camera/PortraitSavedAnimation.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(PortraitSavedAnimation, m_canvasGroup)

Task<> PortraitSavedAnimation::PlayAnimation(CancellationToken inToken)
{
    constexpr float FADE_SECONDS = 0.35f, SHOWN_SECONDS = 0.75f;
    const auto notice = ShowWhile(&GetGameObject());
    // Set before the first fade, which would otherwise start from whatever alpha was there.
    m_canvasGroup->SetAlpha(0);
    const Shared<Sequence> sequence = Tweens::MakeSequence();
    sequence->Append(Tweens::Fade(*m_canvasGroup, 1, FADE_SECONDS));
    sequence->AppendInterval(SHOWN_SECONDS);
    sequence->Append(Tweens::Fade(*m_canvasGroup, 0, FADE_SECONDS));
    co_await sequence->Wait(inToken);
}

}
