/*
 * Blends a full-screen image from its present colour to an end colour, one step a frame, and
 * reports the end through an awaiter. Start() cancels the fade before it and launches fade(),
 * which finishes in endFade(); Abort() reaches the same endFade() without the remaining steps.
 * m_currentFadeType is set from Start() until endFade() and is what IsFading() looks at. After a
 * fade to the loading overlay, the frame rate is raised for a limited time.
 */
#include "Scripts/System/ScreenFade.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/MathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/LoadingIcon.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ScreenFade, m_fadeImage, m_loadingIcon)

void ScreenFade::awake() { show(MorvekSceneManager::FADE_DEFAULT_COLOR); }
void ScreenFade::onDestroy() { hurryFrames(false); }

void ScreenFade::update()
{
    // Ends the hurry after its time limit when no new fade has ended it before.
    if (m_usualFrameRate && Time::Now() >= m_hurriedUntil)
        hurryFrames(false);
}

Shared<IAsyncAwaiter> ScreenFade::Start(SceneFadeType inFadeType, Color inEndColor, float inDuration)
{
    const auto awaiter = Make<AsyncAwaiter>();
    m_fadeCancellationTokenSource.Cancel();
    hurryFrames(false);
    m_currentFadeType = inFadeType;
    // The alpha given by the caller is ignored: fading in ends transparent, the other types end
    // opaque.
    m_currentFadeEndColor = inEndColor.WithAlpha(inFadeType == SceneFadeType::In ? 0 : 1);
    if (inDuration > 0) {
        m_fadeCancellationTokenSource = CancellationSource {DestroyToken()};
        fade(inFadeType, m_currentFadeEndColor, inDuration, awaiter).Forget();
    } else {
        // The type has just been set, so IsFading() holds and Abort() goes through endFade(),
        // which puts the end colour and the spinner in place at once.
        Abort();
        awaiter->SetDone();
    }
    return awaiter;
}

Task<> ScreenFade::fade(SceneFadeType inFadeType, Color inEndColor, float inDuration, Shared<AsyncAwaiter> inAwaiter)
{
    // Lives in the coroutine, so input stays locked until the fade ends, also by cancellation.
    const InputLock lock;
    // A copy, because the next Start() replaces the source while this fade may still be waiting on
    // the old one.
    const CancellationToken token = m_fadeCancellationTokenSource.Token();
    if (inFadeType == SceneFadeType::In)
        m_loadingIcon->Hide(LoadingCallPlace::Fade);
    const Color beginColor = m_fadeImage->GetColor();
    m_fadeImage->SetCatchingTouches(true);
    try {
        // With a duration of 1 s and frames of 0.25 s, this draws 0, 0.25, 0.5 and 0.75 of the
        // way. The end colour itself comes from endFade().
        for (float elapsed = 0; elapsed < inDuration; elapsed += Time::Delta()) {
            m_fadeImage->SetColor(Lerp(beginColor, inEndColor, elapsed / inDuration));
            co_await NextFrame(token);
        }
        endFade();
    } catch (const Cancelled&) {
        // Whoever cancelled it shows what comes next.
    }
    // Reached after a cancellation too, so nobody keeps waiting for a fade that was replaced.
    inAwaiter->SetDone();
}

void ScreenFade::Abort()
{
    m_fadeCancellationTokenSource.Cancel();
    if (IsFading())
        endFade();
}

void ScreenFade::endFade()
{
    if (m_currentFadeType == SceneFadeType::OutToLoading)
        m_loadingIcon->Show(LoadingCallPlace::Fade);
    else if (m_currentFadeType == SceneFadeType::In)
        m_loadingIcon->Hide(LoadingCallPlace::Fade);
    hurryFrames(m_currentFadeType == SceneFadeType::OutToLoading);
    // Only now, since the lines above still choose by the type.
    m_currentFadeType.reset();
    show(m_currentFadeEndColor);
}

// A change of scene waits for some seven frames, in which there is only the spinner to draw. One that takes longer
// waits for something else. A rate that the game has chosen meanwhile stays.
void ScreenFade::hurryFrames(bool inIsHurrying)
{
    constexpr int HURRIED_FRAME_RATE = 120;
    constexpr double SECONDS = 1;
    // The old rate is put back even when hurrying again. With a usual rate of 60, a second call
    // returns from 120 to 60 before it saves the rate, so 60 is what it remembers.
    const std::optional<int> usual = std::exchange(m_usualFrameRate, {});
    if (usual && FrameLoop::TargetFrameRate() == HURRIED_FRAME_RATE)
        FrameLoop::SetTargetFrameRate(*usual);
    if (!inIsHurrying)
        return;
    m_usualFrameRate = FrameLoop::TargetFrameRate();
    m_hurriedUntil = Time::Now() + SECONDS;
    FrameLoop::SetTargetFrameRate(HURRIED_FRAME_RATE);
}

void ScreenFade::Cover()
{
    show(m_fadeImage->GetColor().WithAlpha(1));
    m_loadingIcon->Show(LoadingCallPlace::Fade);
}

void ScreenFade::show(Color inColor)
{
    m_fadeImage->SetColor(inColor);
    // A transparent image lets touches through to what lies under it; with any visible alpha it
    // holds them back.
    m_fadeImage->SetCatchingTouches(!MathUtil::IsEqual(inColor.a, 0.f));
}

// Judges by the image alone, so it is also true after Cover(), without any fade.
bool ScreenFade::IsFadeOutDone() const { return MathUtil::IsEqual(m_fadeImage->Alpha(), 1.f); }
Color ScreenFade::CurrentColor() const { return m_fadeImage->GetColor().WithAlpha(1); }

void ScreenFade::SetCurrentColor(Color inColor)
{
    if (IsFading())
        throw std::logic_error("フェード処理の実行中はCurrentFadeColor.setは無効です。");
    // Keeps the present alpha, so a new colour neither covers nor uncovers the screen.
    m_fadeImage->SetColor(inColor.WithAlpha(m_fadeImage->Alpha()));
}

void ScreenFade::ReverseColor()
{
    const Color color = m_fadeImage->GetColor();
    m_fadeImage->SetColor({1 - color.r, 1 - color.g, 1 - color.b, color.a});
}

}
