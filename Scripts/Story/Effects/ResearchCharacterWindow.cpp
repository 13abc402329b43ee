/*
 * Shows one speaker's picture and disturbs it through a noise material and through frames that are
 * switched on one by one. Disturb puts the material on the image; the two endless routines of
 * StartFlicker then change its values at their own pace. PlayNoise and PlayFinishNoise share
 * playFrames and differ only in their list and first frame.
 */
#include "Scripts/Story/Effects/ResearchCharacterWindow.h"

#include "Engine/Core/Random.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(ResearchCharacterWindow, m_image, m_noiseMaterial, m_noiseArray, m_finishNoiseArray, m_noiseAlpha,
     m_noiseAnimationDuration, m_blockNoiseWeakRatio, m_blockNoiseInterval, m_blockNoiseSplit, m_minGlitchInterval,
     m_maxGlitchInterval, m_showGlitchTime, m_maxGlitchThreshold, m_glitchRandomMin, m_glitchRandomMax)

void ResearchCharacterWindow::SetSprite(Ref<Sprite> inSprite) { m_image->SetSprite(inSprite); }

void ResearchCharacterWindow::SetShown(bool inIsShown) { m_image->GetGameObject().SetActive(inIsShown); }

void ResearchCharacterWindow::StandAlone()
{
    TransformExtensions::SetLocalPosX(GetTransform(), 0);
    // The width comes from the sprite, so SetSprite has to be called before. It also has to be set
    // before Disturb, which takes the aspect ratio from the rectangle.
    RectTransformExtensions::SetWidth(m_image->GetRectTransform(), Ref(m_image->GetSprite())->Size().x);
    Disturb();
}

void ResearchCharacterWindow::Disturb()
{
    m_image->SetColor(Color::WHITE.WithAlpha(m_noiseAlpha));
    // The material has to be in place before the values below, since material() returns whatever
    // the image carries at that moment.
    m_image->SetMaterial(m_noiseMaterial);
    const Vec2 size = m_image->GetRectTransform().Size();
    material().Set("_AspectRatio", size.x / size.y);
    material().Set("_WeakNoiseRatio", m_blockNoiseWeakRatio);
    material().Set("_HeightSplitCount", m_blockNoiseSplit);
}

void ResearchCharacterWindow::StartFlicker()
{
    StartRoutine(playBlockNoise());
    StartRoutine(playGlitches());
}

Task<> ResearchCharacterWindow::PlayNoise(size_t inStartIndex, CancellationToken inToken)
{
    return playFrames(m_noiseArray, inStartIndex, std::move(inToken));
}

Task<> ResearchCharacterWindow::PlayFinishNoise(CancellationToken inToken)
{
    return playFrames(m_finishNoiseArray, 0, std::move(inToken));
}

Task<> ResearchCharacterWindow::playFrames(Frames inFrames, size_t inStartIndex, CancellationToken inToken)
{
    // The first frame gives the parent for all, so an empty list throws here. A start index past
    // the end is allowed: it shows no frame and just switches the parent on and off.
    const Ref<GameObject> parent = inFrames.at(0)->Parent();
    parent->SetActive(true);
    for (size_t i = inStartIndex; i < inFrames.size(); ++i) {
        inFrames[i]->SetActive(true);
        co_await Delay(m_noiseAnimationDuration, inToken);
        inFrames[i]->SetActive(false);
    }
    parent->SetActive(false);
}

Routine ResearchCharacterWindow::playBlockNoise()
{
    while (true) {
        co_yield Routine::Seconds(m_blockNoiseInterval);
        material().Set("_Random", Random::Value());
    }
}

Routine ResearchCharacterWindow::playGlitches()
{
    for (float shownFor = 0;; shownFor = m_showGlitchTime) {
        // The time a glitch was shown is taken off the next pause, so the drawn interval runs from
        // start to start: 0.4 drawn and 0.05 shown leave a pause of 0.35. The smallest interval
        // has to exceed the shown time for the pause to stay positive.
        co_yield Routine::Seconds(Random::Range(m_minGlitchInterval, m_maxGlitchInterval) - shownFor);
        material().Set("_Threshold", m_maxGlitchThreshold);
        material().Set("_GlitchRandom", Random::Range(m_glitchRandomMin, m_glitchRandomMax));
        material().Set("_IsShow", 1);
        co_yield Routine::Seconds(m_showGlitchTime);
        material().Set("_IsShow", 0);
    }
}

Material& ResearchCharacterWindow::material() const { return *m_image->GetMaterial(); }

}
