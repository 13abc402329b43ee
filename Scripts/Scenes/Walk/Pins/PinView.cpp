/*
 * Drives one pin through its arrival. Initialize freezes it at the start of the thrust,
 * PlayThrustAnimation lets it run, and PlayGlowFadeInFaceAnimation brings out the face under the
 * glow. The number stays hidden until DisplayPinNumber is called. Later flashes use the same glow
 * image, and the last one is kept in m_pinGlowFadeOutTween so that WaitForGlowFadeOut can wait for
 * it.
 */
#include "Scripts/Scenes/Walk/Pins/PinView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PinView, m_faceImage, m_pinNumberText, m_pinGO, m_animator, m_lightGatherPosRT, m_lightPinPosRT, m_glowImage,
     m_sparrowPosGO, m_sparrowEffectPosGO, m_glowFadeInTime, m_glowFadeOutTween, m_faceFadeInTimeDelay,
     m_faceFadeInTime, m_pinLightGlowFadeInTime, m_pinLightGlowFadeOutTime)

namespace {
constexpr std::string_view THRUST = "Thrust";
constexpr float PAUSE_IN_LIGHT = 0.3f;
}

RectTransform& PinView::PinRT() const { return m_pinGO->GetRectTransform(); }
RectTransform& PinView::SparrowRT() const { return m_sparrowPosGO->GetRectTransform(); }

void PinView::Initialize()
{
    m_animator->SetEnabled(true);
    // Play at time 0 with speed 0 holds the first frame of the thrust until PlayThrustAnimation
    // sets the speed to 1.
    m_animator->Play(THRUST, 0, 0.f);
    m_animator->SetSpeed(0);
    hideFace();
}

void PinView::InitializeSparrowPin() { hideFace(); }

// Glow and face are hidden by their alpha, since later fades raise it from 0, while the number is
// switched off as an object.
void PinView::hideFace()
{
    m_glowImage->SetAlpha(0);
    m_faceImage->SetAlpha(0);
    m_pinNumberText->GetGameObject().SetActive(false);
}

void PinView::SetFaceImageAndNumber(Ref<Sprite> inFace, int inNumber)
{
    m_faceImage->SetSprite(inFace);
    m_pinNumberText->SetText(StringExtensions::ToFormat(LocalizationKeys::SCENE::WALK::PIN_NUMBER, inNumber));
}

void PinView::DisplayPinNumber() { m_pinNumberText->GetGameObject().SetActive(true); }
void PinView::SetPinActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

void PinView::ToggleGlowImage(bool inIsShown)
{
    m_glowImage->GetGameObject().SetActive(inIsShown);
    // A glow that is shown again must start from 0, whatever alpha the last fade left behind.
    if (inIsShown)
        m_glowImage->SetAlpha(0);
}

void PinView::ResetAfterSkip()
{
    // Time 1 is the end of the state, so the pin takes its final pose without playing the way
    // there.
    m_animator->Play(THRUST, 0, 1.f);
    m_animator->SetEnabled(false);
    m_glowImage->SetAlpha(0);
    m_faceImage->SetAlpha(1);
}

Task<> PinView::PlayThrustAnimation(CancellationToken inToken)
{
    m_animator->SetSpeed(1);
    co_await AnimatorExtension::WaitForStateEnd(m_animator, inToken);
    // The thrust is over, so the animator is switched off and no longer drives the pin.
    m_animator->SetEnabled(false);
}

Task<> PinView::PlayGlowFadeInFaceAnimation(CancellationToken inToken)
{
    // Either the caller's token or the end of this object stops the wait.
    const CancellationSource linked {inToken, DestroyToken()};
    const Shared<Sequence> arrival = Tweens::MakeSequence();
    arrival->Append(Tweens::Fade(*m_glowImage, 1, m_glowFadeInTime));
    // Insert counts from the start of the sequence. With the default times the glow rises from 0
    // to 3 s and the face from 1 to 3 s, the pause lasts until 3.3 s, and the glow is gone at 3.8
    // s.
    arrival->Insert(m_faceFadeInTimeDelay, Tweens::Fade(*m_faceImage, 1, m_faceFadeInTime));
    arrival->AppendInterval(PAUSE_IN_LIGHT);
    arrival->Append(Tweens::Fade(*m_glowImage, 0, m_glowFadeOutTween));
    arrival->SetTarget(Ref<Object>(this));
    ToggleGlowImage(true);
    co_await arrival->Wait(linked.Token(), TweenCancel::Complete);
    ToggleGlowImage(false);
    m_glowImage->SetAlpha(0);
}

void PinView::PlayPinGlowAnimation()
{
    ToggleGlowImage(true);
    const Shared<Sequence> flash = Tweens::MakeSequence();
    const auto fade = [this](float alpha, float time) {
        const Shared<Tween> tween = Tweens::Fade(*m_glowImage, alpha, time);
        tween->SetEase(Ease::InOutSine);
        return tween;
    };
    flash->Append(fade(1, m_pinLightGlowFadeInTime));
    flash->Append(fade(0, m_pinLightGlowFadeOutTime));
    flash->SetTarget(Ref<Object>(this));
    flash->OnComplete([this] { ToggleGlowImage(false); });
    // Each call replaces the tween of the one before, so only the newest flash can be waited for.
    m_pinGlowFadeOutTween = flash;
}

Task<> PinView::WaitForGlowFadeOut(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Without a flash so far there is nothing to wait for, and the method returns at once. The
    // local copy keeps this flash alive even if a new one takes its place meanwhile.
    if (const Shared<Tween> flash = m_pinGlowFadeOutTween)
        co_await flash->Wait(linked.Token(), TweenCancel::Complete);
}

}
