/*
 * Stages the survey opening as a chain of awaited steps: a call panel that waits for a click, two
 * gauges, two plain panels, a last frame, a burst of noise, and then the speakers' windows over
 * the backdrop. PlayEffect decides by the second sprite whether one or two windows take part, and
 * the other public methods rely on that choice through usedWindows. Later noise between speakers
 * and the closing noise reuse the same helpers. Panels are switched on and off by the steps, so
 * their order decides what is on screen.
 */
#include "Scripts/Story/Effects/ResearchOpening.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Random.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Story/Effects/ResearchBackdrop.h"
#include "Scripts/Story/Effects/ResearchCharacterWindow.h"
#include "Scripts/System/ShaderUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ResearchOpening, m_nextEffectButton, m_bgm, m_comingCallSe, m_startNoiseSe, m_fadeImage, m_fadeFirstAlpha,
     m_fadeBeforeInterval, m_fadeDuration, m_glitchRandomMin, m_glitchRandomMax, m_transitionGlitchNoiseGO,
     m_transitionBlockNoiseGO, m_transitionBeforeInterval, m_transitionAfterInterval, m_transitionDuration, m_effect1GO,
     m_effect1OutFrameImage, m_effect1InFrameImage, m_effect1TextImage, m_effect1StartTextSize,
     m_effect1StartOutFrameFillRatio, m_effect1FirstOutFrameEndValueSizeY, m_effect1InFrameDuration,
     m_effect1TextDuration, m_effect1OutFrameDuration1, m_effect1OutFrameDuration2, m_effect2GO, m_effect2GaugeImage,
     m_effect2TextImage, m_effect2GaugeDuration, m_effect2TextFlushDurationArray, m_effect3GO, m_effect3GaugeImage,
     m_effect3TextImage, m_effect3GaugeDuration, m_effect3GaugeSplit, m_effect3TextFlushDurationArray, m_effect4GO,
     m_effect5GO, m_effect4Interval, m_effect5Interval, m_effect6GO, m_effect6OutFrameImage, m_effect6InFrameImage,
     m_effect6StartInterval, m_effect6StartOutFrameFillRatio, m_effect6FirstOutFrameEndValueSizeY,
     m_effect6OutFrameDuration1, m_effect6OutFrameDuration2, m_characterWindow1, m_characterWindow2,
     m_fadeShowCharacterWindowColor, m_backdrop)

namespace {

constexpr const char* SHADER_RECT_RATIO = "_RectRatio";
constexpr const char* SHADER_FILL_RATIO = "_FillRatio";
constexpr const char* SHADER_FILL_METHOD = "_FillMethod";
constexpr const char* SHADER_FILL_ORIGIN = "_FillOrigin";
constexpr const char* SHADER_GLITCH_RANDOM = "_GlitchRandom";

// The noise between speakers skips the first three frames; the first appearance plays them all.
constexpr size_t TRANSITION_NOISE_START = 3;

RectTransform& rectOf(const Ref<Image>& inImage) { return inImage->GetRectTransform(); }

// From the ratio that it has to 1, smoothly or in so many steps.
Shared<Tween> fill(const Ref<Image>& inImage, float inSeconds, int inSteps = 0)
{
    // The tween starts from the ratio in the material, so callers set that first: 0 through
    // emptyGauge, or a start ratio for a frame.
    const auto get = [inImage] { return inImage->GetMaterial()->GetFloat(SHADER_FILL_RATIO); };
    const auto set = [inImage, steps = float(inSteps)](float ratio) {
        // Rounding down makes the gauge jump: with 10 steps a ratio of 0.37 shows as 0.3, and only
        // a ratio of 1 shows it full. With 0 steps the ratio passes unchanged, which also avoids a
        // division by zero.
        inImage->GetMaterial()->Set(SHADER_FILL_RATIO, steps > 0 ? std::floor(ratio * steps) / steps : ratio);
    };
    return Tweens::To<float>(get, set, 1, inSeconds)->SetTarget(inImage);
}

void emptyGauge(const Ref<Image>& inGauge)
{
    Material& material = *inGauge->GetMaterial();
    material.Set(SHADER_FILL_METHOD, 1);
    material.Set(SHADER_FILL_ORIGIN, 2);
    // Needed before each run, since a finished fill leaves the ratio at 1 and the next one would
    // have nothing to do.
    material.Set(SHADER_FILL_RATIO, 0);
}

Task<> blink(Ref<GameObject> inObject, std::vector<float> inIntervals, CancellationToken inToken)
{
    for (const float interval : inIntervals) {
        co_await Delay(interval, inToken);
        // Toggles after each interval, so the state at the start matters. For a hidden object 0.5,
        // 0.2, 0.2 means on at 0.5, off at 0.7 and on at 0.9; an even number of intervals ends as
        // it began.
        inObject->SetActive(!inObject->IsActiveSelf());
    }
}

// First as high as it is to be, while it fills; then as wide.
Task<> unfold(Ref<Image> inFrame, Vec2 inSize, float inSeconds1, float inSeconds2, CancellationToken inToken)
{
    RectTransform& rect = rectOf(inFrame);
    // The width in the first step is the one the frame has at the call, so callers give it the
    // narrow start width beforehand. Height and fill share the first duration, and the second is
    // for the width alone.
    return Tweens::MakeSequence()
        ->Append(Tweens::Resize(rect, {rect.SizeDelta().x, inSize.y}, inSeconds1))
        ->Join(fill(inFrame, inSeconds1))
        ->Append(Tweens::Resize(rect, inSize, inSeconds2))
        ->Wait(std::move(inToken));
}

}

Task<> ResearchOpening::PlayEffect(Ref<Sprite> inCharacterSprite1, Ref<Sprite> inCharacterSprite2,
                                   CancellationToken inToken)
{
    // An empty second sprite means a single speaker, whose window is then centred and fitted to
    // the picture.
    m_isTwoCharacterWindow = bool(inCharacterSprite2);
    m_characterWindow1->SetSprite(inCharacterSprite1);
    m_characterWindow2->SetSprite(inCharacterSprite2);
    if (!m_isTwoCharacterWindow)
        m_characterWindow1->StandAlone();

    co_await playEffect1(inToken);
    co_await m_nextEffectButton->Clicked().Next(inToken);
    m_nextEffectButton->GetGameObject().SetActive(false);
    // Switching the panel off also ends the loop of playEffect1Noise, which keeps the picture
    // disturbed while the click is awaited.
    m_effect1GO->SetActive(false);
    co_await playEffect2(inToken);
    co_await playEffect3(inToken);
    co_await showPanel(m_effect4GO, m_effect4Interval, inToken);
    co_await showPanel(m_effect5GO, m_effect5Interval, inToken);
    co_await playEffect6(inToken);
    co_await playNoiseBurst(inToken);
    // The burst ends with its block noise still showing, so it is cleared here through the parent.
    m_transitionBlockNoiseGO->Parent()->SetActive(false);
    // Only the alpha changes for now; the colour follows in playStartCharacterWindow once the
    // noise frames have played.
    m_fadeImage->SetAlpha(m_fadeShowCharacterWindowColor.a);
    co_await playStartCharacterWindow(inToken);
}

Task<> ResearchOpening::playEffect1(CancellationToken inToken)
{
    // The sizes from the layout are the targets of the animation, so they have to be read before
    // the frames are collapsed below. The edges are also worked out from the outer frame at full
    // size.
    const Vec2 innerSize = rectOf(m_effect1InFrameImage).SizeDelta();
    const Vec2 outerSize = rectOf(m_effect1OutFrameImage).SizeDelta();
    const Vec4 edges = ShaderUtil::CalcScreenForRectRatio(rectOf(m_effect1OutFrameImage));
    for (const Ref<Image>& image : {m_effect1InFrameImage, m_effect1OutFrameImage, m_effect1TextImage})
        image->GetMaterial()->Set(SHADER_RECT_RATIO, edges);
    rectOf(m_effect1InFrameImage).SetSizeDelta({innerSize.x, 0});
    // The outer frame starts with the width of the inner one, so that both open upwards as one
    // before unfold widens it.
    rectOf(m_effect1OutFrameImage).SetSizeDelta({innerSize.x, 0});
    rectOf(m_effect1TextImage).SetLocalScale(m_effect1StartTextSize);
    m_effect1OutFrameImage->GetMaterial()->Set(SHADER_FILL_RATIO, m_effect1StartOutFrameFillRatio);
    m_effect1GO->SetActive(true);
    // The routine runs only as long as the panel is active, so it is started after the panel is
    // switched on.
    StartRoutine(playEffect1Noise());

    co_await Delay(m_fadeBeforeInterval, inToken);
    // Not awaited: the plate fades while the call sounds and the frames open.
    Tweens::Fade(*m_fadeImage, m_fadeFirstAlpha, m_fadeDuration);
    MorvekSoundManager::PlaySe(m_comingCallSe);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Resize(rectOf(m_effect1InFrameImage), innerSize, m_effect1InFrameDuration))
        ->Join(Tweens::Resize(rectOf(m_effect1OutFrameImage), {innerSize.x, m_effect1FirstOutFrameEndValueSizeY},
                              m_effect1InFrameDuration))
        ->Append(Tweens::Scale(rectOf(m_effect1TextImage), Vec3::ONE, m_effect1TextDuration))
        ->Wait(inToken);
    co_await unfold(m_effect1OutFrameImage, outerSize, m_effect1OutFrameDuration1, m_effect1OutFrameDuration2, inToken);
}

Routine ResearchOpening::playEffect1Noise()
{
    while (m_effect1GO->IsActiveSelf()) {
        const float glitch = Random::Range(m_glitchRandomMin, m_glitchRandomMax);
        // One value for all three images, so that they are displaced together in a frame.
        for (const Ref<Image>& image : {m_effect1InFrameImage, m_effect1OutFrameImage, m_effect1TextImage})
            image->GetMaterial()->Set(SHADER_GLITCH_RANDOM, glitch);
        co_yield Routine::Frame();
    }
}

Task<> ResearchOpening::playEffect2(CancellationToken inToken)
{
    emptyGauge(m_effect2GaugeImage);
    m_effect2GO->SetActive(true);
    // Gauge and text run side by side, and the panel stays until the longer of the two is done.
    co_await WhenAll({fill(m_effect2GaugeImage, m_effect2GaugeDuration)->Wait(inToken),
                      blink(&m_effect2TextImage->GetGameObject(), m_effect2TextFlushDurationArray, inToken)});
    m_effect2GO->SetActive(false);
}

Task<> ResearchOpening::playEffect3(CancellationToken inToken)
{
    emptyGauge(m_effect3GaugeImage);
    m_effect3GaugeImage->GetMaterial()->Set(SHADER_RECT_RATIO,
                                            ShaderUtil::CalcScreenForRectRatio(rectOf(m_effect3GaugeImage)));
    // Hidden at first, so the first interval is the time until the text appears.
    m_effect3TextImage->GetGameObject().SetActive(false);
    m_effect3GO->SetActive(true);
    co_await WhenAll({fill(m_effect3GaugeImage, m_effect3GaugeDuration, m_effect3GaugeSplit)->Wait(inToken),
                      blink(&m_effect3TextImage->GetGameObject(), m_effect3TextFlushDurationArray, inToken)});
    m_effect3GO->SetActive(false);
}

Task<> ResearchOpening::showPanel(Ref<GameObject> inPanel, float inSeconds, CancellationToken inToken)
{
    inPanel->SetActive(true);
    co_await Delay(inSeconds, inToken);
    inPanel->SetActive(false);
}

Task<> ResearchOpening::playEffect6(CancellationToken inToken)
{
    const Vec2 outerSize = rectOf(m_effect6OutFrameImage).SizeDelta();
    const Vec2 screen = ShaderUtil::CalcScreenReferenceResolution();
    Material& material = *m_effect6OutFrameImage->GetMaterial();
    material.Set(SHADER_FILL_RATIO, m_effect6StartOutFrameFillRatio);
    material.Set("_ScreenReferenceResolution", Vec4 {screen.x, screen.y, 0, 0});
    // Height first: the shader reads it so.
    material.Set("_MaskRectRatio", ShaderUtil::CalcRectRatio(rectOf(m_effect6InFrameImage), {screen.y, screen.x}));
    // The outer frame begins at the inner one's width and at its first height. Its full size was
    // read above, before this line overwrites it.
    rectOf(m_effect6OutFrameImage)
        .SetSizeDelta({rectOf(m_effect6InFrameImage).SizeDelta().x, m_effect6FirstOutFrameEndValueSizeY});
    m_effect6GO->SetActive(true);

    co_await Delay(m_effect6StartInterval, inToken);
    co_await unfold(m_effect6OutFrameImage, outerSize, m_effect6OutFrameDuration1, m_effect6OutFrameDuration2, inToken);
    co_await Delay(m_transitionBeforeInterval, inToken);
    m_effect6GO->SetActive(false);
}

Task<> ResearchOpening::playNoiseBurst(CancellationToken inToken)
{
    m_transitionBlockNoiseGO->Parent()->SetActive(true);
    // PlayEffect switches off only the parent, so the block noise itself may still be on from an
    // earlier burst and would show under the glitch.
    m_transitionBlockNoiseGO->SetActive(false);
    co_await showPanel(m_transitionGlitchNoiseGO, m_transitionDuration, inToken);
    // Left on at the end, so that nothing shows through before the caller goes on. The burst takes
    // twice the transition duration.
    m_transitionBlockNoiseGO->SetActive(true);
    co_await Delay(m_transitionDuration, inToken);
}

Task<> ResearchOpening::playStartCharacterWindow(CancellationToken inToken)
{
    co_await playCharacterWindowNoise(0, m_transitionAfterInterval, inToken);
    // Plate, music, backdrop and windows change together, after the last noise frame has gone.
    m_fadeImage->SetColor(m_fadeShowCharacterWindowColor);
    MorvekSoundManager::PlayBgm(m_bgm);
    m_backdrop->Show();
    for (const Ref<Window>& window : usedWindows())
        window->SetShown(true);
    // With two windows the pictures stay without the noise material until
    // PlayCharacterWindowTransitionNoise disturbs them.
    if (!m_isTwoCharacterWindow)
        m_characterWindow1->Disturb();
    // The flicker looks up the image's material on each write, so it also reaches a noise material
    // that is put on later.
    m_characterWindow1->StartFlicker();
    m_characterWindow2->StartFlicker();
}

Task<> ResearchOpening::playCharacterWindowNoise(size_t inStartIndex, float inInterval, CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_startNoiseSe);
    // The sound leads the picture by this interval; the noise between speakers passes 0 and starts
    // at once.
    if (inInterval > 0)
        co_await Delay(inInterval, inToken);
    std::vector<Task<>> noises;
    for (const Ref<Window>& window : usedWindows())
        noises.push_back(window->PlayNoise(inStartIndex, inToken));
    // The windows play their frames at the same time, and the longest decides when this ends.
    co_await WhenAll(std::move(noises));
}

Task<> ResearchOpening::PlayCharacterWindowTransitionNoise(CancellationToken inToken)
{
    // The pictures are hidden while the noise plays, so the change to the noise material is not
    // seen. PlayEffect has to have run before, as it sets the number of windows.
    m_characterWindow1->SetShown(false);
    m_characterWindow2->SetShown(false);
    co_await playCharacterWindowNoise(TRANSITION_NOISE_START, 0, inToken);
    for (const Ref<Window>& window : usedWindows()) {
        window->Disturb();
        window->SetShown(true);
    }
}

Task<> ResearchOpening::FinishEffect(CancellationToken inToken)
{
    m_backdrop->Hide();
    std::vector<Task<>> noises;
    for (const Ref<Window>& window : usedWindows()) {
        // Each picture goes before its own closing frames start, and the music stops only when all
        // windows are done.
        window->SetShown(false);
        noises.push_back(window->PlayFinishNoise(inToken));
    }
    co_await WhenAll(std::move(noises));
    MorvekSoundManager::StopBgm();
    MorvekSoundManager::PlaySe(m_startNoiseSe);
    // Ends with the block noise still on screen, since no step here clears it.
    co_await playNoiseBurst(inToken);
}

std::vector<Ref<ResearchCharacterWindow>> ResearchOpening::usedWindows() const
{
    if (m_isTwoCharacterWindow)
        return {m_characterWindow1, m_characterWindow2};
    return {m_characterWindow1};
}

}
