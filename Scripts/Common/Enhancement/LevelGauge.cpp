/*
 * Shows a level with a meter for the progress towards the next one, and animates growth across
 * several levels. ShowBefore sets the starting picture and Play continues from whatever fill the
 * meter has, so they are called in that order. Both get their fills from partOfLevel.
 */
#include "Scripts/Common/Enhancement/LevelGauge.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(LevelGauge, m_levelText, m_meter, m_nextLevelText, m_levelUpAnimator, m_gaugeDurationArray)

namespace {

float partOfLevel(const LevelGauge::Growth& inGrowth, int inLevel, int inExp)
{
    // Full at the top level, which also avoids asking for the experience of a level beyond it.
    if (inLevel >= inGrowth.maxLevel)
        return 1;
    const int start = inGrowth.expOfLevel(inLevel);
    const int span = inGrowth.expOfLevel(inLevel + 1) - start;
    // If level 5 starts at 100 and level 6 at 300, 150 gives 0.25, and 400 is cut to 1. A span of
    // zero counts as full.
    return span > 0 ? std::min(float(inExp - start) / float(span), 1.f) : 1;
}

}

void LevelGauge::Show(int inLevel, bool inIsRaised, float inFill, std::string inNextLevel)
{
    showLevel(inLevel, inIsRaised, inFill);
    m_nextLevelText->SetText(std::move(inNextLevel));
}

void LevelGauge::showLevel(int inLevel, bool inIsRaised, float inFill)
{
    m_levelText->SetText(std::to_string(inLevel));
    m_levelText->SetTextColorByEnum(inIsRaised ? MorvekColorTextEnum::Positive : MorvekColorTextEnum::AutoBlack);
    m_meter->MeterMainImage().SetFill(inFill);
}

void LevelGauge::ShowBefore(const Growth& inGrowth)
{
    showLevel(inGrowth.levelBefore, false, partOfLevel(inGrowth, inGrowth.levelBefore, inGrowth.expBefore));
}

Task<> LevelGauge::Play(Growth inGrowth, CancellationToken inToken)
{
    // Stops when the caller cancels or when the gauge is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const bool isLevelUp = inGrowth.levelBefore < inGrowth.levelAfter;
    // Hides the level-up animation however Play ends, cancellation included.
    const Finally end([levelUp = m_levelUpAnimator] { CellParts::Show(levelUp, false); });

    // One fill per level. From 3 to 5 the bar fills twice, the text going to 4 and then 5, and the
    // third fill stops at the share reached within level 5.
    for (int level = inGrowth.levelBefore; level < inGrowth.maxLevel && level <= inGrowth.levelAfter; ++level) {
        const float target = partOfLevel(inGrowth, level, inGrowth.expAfter);
        co_await fillTo(target, size_t(level - inGrowth.levelBefore), linked.Token());
        // Emptied for the next level, except on reaching the top: from 9 to 10 of 10 the bar stays
        // full.
        if (target >= 1 && level + 1 < inGrowth.maxLevel)
            m_meter->MeterMainImage().SetFill(0);
        if (level < inGrowth.levelAfter)
            m_levelText->SetText(std::to_string(level + 1));
        CellParts::Show(m_levelUpAnimator, isLevelUp);
    }
    if (isLevelUp)
        co_await AnimatorExtension::WaitForStateEnd(m_levelUpAnimator, linked.Token());
}

Task<> LevelGauge::fillTo(float inTarget, size_t inStep, CancellationToken inToken)
{
    const Ref<Image> bar = &m_meter->MeterMainImage();
    // The listed time is for a whole bar and shrinks with what is already filled: 0.6 seconds at a
    // fill of 0.25 gives 0.45. Steps past the end of the array reuse its last entry, so it needs
    // at least one.
    const float seconds =
        m_gaugeDurationArray.at(std::min(inStep, m_gaugeDurationArray.size() - 1)) * (1 - bar->Fill());
    return Tweens::To<float>([bar] { return bar->Fill(); }, [bar](float fill) { bar->SetFill(fill); }, inTarget,
                             seconds)
        ->SetTarget(bar)
        ->Wait(inToken);
}

}
