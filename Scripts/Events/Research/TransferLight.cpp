/*
 * Moves the party's piece between two squares behind a beam of light. PlayTransEffect runs takeUp,
 * shifts the piece while the horse has no width, calls the caller's action, then runs setDown and
 * destroys the object. Both halves use the same light image and horse, and setDown starts from the
 * scales that takeUp leaves behind, so their order can't be changed.
 */
#include "Scripts/Events/Research/TransferLight.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(TransferLight, m_transLightImage, m_transferStartSE, m_transferEndSE)

namespace {

constexpr float TRANSFER_ANCHOREDPOSITION_Y = -1;
constexpr float TRANSFER_SHRINK_LIGHT_SCALE = 0.05f, TRANSFER_SUCKEDHORSE_SCALE_Y = 1.7f;
constexpr float TRANSFER_LIGHT_START_DURATION_TIME = 0.5f, TRANSFER_LIGHT_SHOWUP_DURATION_TIME = 0.5f;
constexpr float TRANSFER_LIGHT_SHRINK_DURATION_TIME = 0.45f, TRANSFER_LIGHT_OUT_DURATION_TIME = 0.2f;
constexpr float TRANSFER_HORSE_DURATION_TIME = 0.3f, TRANSFER_HORSE_START_DURATION_TIME = 0.3f;
constexpr float TRANSFER_ALPHA_FADEOUT_TIME = 0.15f;

// Depth stays 1; only width and height are animated.
Shared<Tween> scale(Transform& ioPart, float inWidth, float inHeight, float inSeconds)
{
    return Tweens::Scale(ioPart, {inWidth, inHeight, 1}, inSeconds)->SetEase(Ease::OutCubic);
}

}

Task<> TransferLight::PlayTransEffect(std::function<void()> inOnMoved, CancellationToken inToken)
{
    // Cancelled by the caller or by the destruction of this component, whichever comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await takeUp(linked.Token());
    // The horse's width is 0 here, so the jump isn't seen. It has to come before inOnMoved, which
    // may then count on the new place.
    m_arguments.PieceIconContentRect->SetLocalPosition(m_arguments.TransEndSquareRect->LocalPosition());
    if (inOnMoved)
        inOnMoved();
    co_await setDown(linked.Token());
    Destroy(&GetGameObject());
}

// The world position is taken over first, then the anchored one is shifted by the small offset;
// the other way round the offset would be overwritten.
RectTransform& TransferLight::placeLightOn(const RectTransform& inSquare)
{
    RectTransform& light = m_transLightImage->GetRectTransform();
    light.SetPosition(inSquare.Position());
    light.SetAnchoredPosition(light.AnchoredPosition() + Vec2(0, TRANSFER_ANCHOREDPOSITION_Y));
    return light;
}

// Its steps run one after another: 0.5 + 0.5 + 0.3 + 0.45 + 0.2 = 1.95 seconds. The light ends
// with width 0 but full height, ready to widen again on the other square.
Task<> TransferLight::takeUp(CancellationToken inToken)
{
    RectTransform& light = placeLightOn(*m_arguments.TransStartSquareRect);
    return Tweens::MakeSequence()
        ->AppendInterval(TRANSFER_LIGHT_START_DURATION_TIME)
        ->Append(scale(light, 1, 1, TRANSFER_LIGHT_SHOWUP_DURATION_TIME))
        ->AppendCallback([sound = m_transferStartSE] { MorvekSoundManager::PlaySe(sound); })
        ->Append(scale(*m_arguments.HorseRect, 0, TRANSFER_SUCKEDHORSE_SCALE_Y, TRANSFER_HORSE_DURATION_TIME))
        ->Append(scale(light, TRANSFER_SHRINK_LIGHT_SCALE, 1, TRANSFER_LIGHT_SHRINK_DURATION_TIME))
        ->Append(scale(light, 0, 1, TRANSFER_LIGHT_OUT_DURATION_TIME))
        ->Wait(inToken);
}

// Takes 2.7 seconds in all. The horse regains its full size only once the light is at full width,
// so that it seems to step out of it.
Task<> TransferLight::setDown(CancellationToken inToken)
{
    RectTransform& light = placeLightOn(*m_arguments.TransEndSquareRect);
    return Tweens::MakeSequence()
        ->AppendInterval(TRANSFER_LIGHT_START_DURATION_TIME)
        ->Append(scale(light, TRANSFER_SHRINK_LIGHT_SCALE, 1, TRANSFER_LIGHT_OUT_DURATION_TIME))
        ->Append(scale(light, 1, 1, TRANSFER_LIGHT_SHOWUP_DURATION_TIME))
        ->AppendCallback([sound = m_transferEndSE] { MorvekSoundManager::PlaySe(sound); })
        ->Append(scale(*m_arguments.HorseRect, 1, 1, TRANSFER_HORSE_DURATION_TIME))
        ->AppendInterval(TRANSFER_HORSE_START_DURATION_TIME)
        ->Append(scale(light, 1, 0, TRANSFER_LIGHT_SHRINK_DURATION_TIME))
        ->AppendInterval(TRANSFER_LIGHT_SHRINK_DURATION_TIME - TRANSFER_ALPHA_FADEOUT_TIME)
        ->Append(Tweens::Fade(*m_transLightImage, 0, TRANSFER_ALPHA_FADEOUT_TIME)->SetEase(Ease::OutCubic))
        ->Wait(inToken);
}

}
