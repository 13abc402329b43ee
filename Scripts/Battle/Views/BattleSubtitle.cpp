/*
 * Fades a line in, holds it, fades it out and then calls back. Each Initialize replaces the run
 * before it and returns without waiting for the new one.
 */
#include "Scripts/Battle/Views/BattleSubtitle.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"
#include "Scripts/Battle/Driver/BattleBase.h"

namespace Morvek {

VIEW(BattleSubtitle, m_subtitleText)

void BattleSubtitle::awake()
{
    m_canvasGroup = GetComponent<CanvasGroup>();
    m_canvasGroup->SetAlpha(0);
}

void BattleSubtitle::Initialize(const std::string& inSubtitleText, float inAnimationTime, float inStartDelay,
                                std::function<void()> inCompleteCallback)
{
    m_subtitleText->SetText(inSubtitleText);
    // Cancelled before the source is replaced, or the old run would go on fading the same canvas
    // group.
    m_playing.Cancel();
    m_playing = CancellationSource {DestroyToken()};
    play(inAnimationTime, inStartDelay, std::move(inCompleteCallback), m_playing.Token()).Forget();
}

Task<> BattleSubtitle::play(float inAnimationTime, float inStartDelay, std::function<void()> inCompleteCallback,
                            CancellationToken inToken)
{
    if (inStartDelay > 0)
        co_await Delay(inStartDelay, inToken);
    // What the two fades of 0.2 leave for the hold. A time of 1.0 leaves 0.6, which is held; 0.7
    // leaves 0.3, less than 0.4, so the hold is dropped.
    const float rest = inAnimationTime - 2 * FADE_TIME;
    // A cancelled run may have left the line partly visible.
    m_canvasGroup->SetAlpha(0);
    co_await BattleBase::Instance()
        ->Speed()
        .MakeSequence(*this)
        ->Append(Tweens::Fade(*m_canvasGroup, 1, FADE_TIME))
        ->AppendInterval(rest >= 2 * FADE_TIME ? rest : 0)
        ->Append(Tweens::Fade(*m_canvasGroup, 0, FADE_TIME))
        ->OnComplete(std::move(inCompleteCallback))
        ->Wait(inToken);
}

}
