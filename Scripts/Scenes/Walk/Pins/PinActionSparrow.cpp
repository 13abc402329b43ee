/*
 * Runs the course that playSequence picks for a pin brought by the sparrow.
 * playSparrowPinAnimation prepares both pins, the sparrow and its effects, lets carryPin play the
 * journey, then clears up and shows the real pin. carryPin goes through the tap, the take-off, a
 * change of view in the dark, the flight with its drop, and the line with its sprouts. Canvas
 * positions depend on the map's view, so they are worked out anew after it has moved.
 */
#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Pins/FieldLine.h"
#include "Scripts/Scenes/Walk/Pins/PinActionController.h"
#include "Scripts/Scenes/Walk/Pins/PinView.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUI.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUISparrow.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

// The pin that the sparrow carries. What flies is a second one: the real pin is hidden until all is over.
namespace Morvek {

// The result holds only until the map moves. With the player at (0, -40) and a height of 110 it is
// (0, 70).
Vec2 PinActionController::abovePlayer(float inHeight) const
{
    return map().LatLngToUICanvasPosition(map().GetCurrentLocation(LocationType::DesiredDisplay)) + Vec2(0, inHeight);
}

Task<> PinActionController::playSparrowPinAnimation(int inSparrowId, Voice inVoice, CancellationToken inToken)
{
    const Ref<PinView> realPin = &map().UseLatestPin();
    realPin->InitializeSparrowPin();
    realPin->SetPinActive(false);
    const IWalkSoundPlayer::GroupScope group =
        co_await sounds().LoadSoundGroup(WalkSoundGroupType::SparrowPinAction, inToken);
    const Ref<GameObject> touch = &m_animationObjects->Instantiate(*m_touchPrefab);
    touch->SetActive(false);
    const Ref<PinView> pin = &map().CreateAnimationPin(abovePlayer(m_sparrowAnimParam.m_pinCreateOffsetY));
    // Added by hand, as the map controller has made it and not Instantiate; PlayPinAction then
    // destroys it with the rest.
    m_animationObjects->Add(pin->GetGameObject());
    co_await WhenAll(
        {m_pinSparrowModel->CreateSparrowObj(inSparrowId, &pin->SparrowRT(), &pin->SparrowEffectGO(), inToken),
         topUI().Sparrow().CreateBackToEggEffect(inToken)});

    co_await playVoice(inVoice, inToken);
    const ToggleScope skippable = showSkipButton();
    const Ref<ITopUISparrow> companion = &topUI().Sparrow();
    // A skip returns from here like a full run, so the steps below are the ending of both and must
    // not rely on how far the journey got.
    co_await EndsCancelled(carryPin(pin, touch, inToken));
    if (!companion || DestroyToken().IsCancelled())
        co_return; // the scene is taken down
    m_pinSparrowModel->DestroySparrowObj();
    companion->DestroyBackToEggEffect();
    companion->SkipBackToEgg();
    realPin->ResetAfterSkip();
    realPin->SetPinActive(true);
}

Task<> PinActionController::carryPin(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken)
{
    co_await inPin->PlayGlowFadeInFaceAnimation(inToken);
    co_await waitForSingleTap(inTouch, inPin, inToken);
    co_await m_pinSparrowModel->PlayAnimFadeIn(inToken);
    co_await Delay(m_sparrowAnimParam.m_takeOffDelayTime, inToken);
    co_await pinAnimTakeOff(inPin, inToken);
    co_await fadeOut(inToken);
    co_await showFlight(inPin, inToken);
    co_await m_pinSparrowModel->PlayAnimFadeOut(inToken);
    topUI().Sparrow().SetActive(true);
    co_await topUI().Sparrow().PlayBackToEgg(inToken);

    const Ref<FieldLine> line = &m_animationObjects->Instantiate(*m_linePrefab);
    const PinPositions pins = getPinPositions();
    co_await line->PlaySparrowLineAnim(pins.Latest, pins.Previous, false, sounds(), inToken);
    co_await playSprouts(inPin, inTouch, line, inToken);
}

// The map travels with the pin, so that the place where it will drop comes towards it.
Task<> PinActionController::showFlight(Ref<PinView> inPin, CancellationToken inToken)
{
    const Ref<RectTransform> flying = inPin->GetTransform().AsRect();
    // The view has to change first, because both positions below are computed from it. All of this
    // happens before the screen gets light again.
    map().ViewLatestTwoPinsFromCurrentLocation();
    const Ref<RectTransform> circle = m_animationObjects->Instantiate(*m_sparrowCirclePrefab).GetTransform().AsRect();
    circle->SetAnchoredPosition(getPinPositions().Latest);
    flying->SetAnchoredPosition(abovePlayer(m_sparrowAnimParam.m_pinAfterViewpointOffsetY));
    co_await Delay(m_pinAnimParam.m_screenTransitionFadeOutTime, inToken);
    co_await fadeIn(inToken);
    // Both get the same time and the same ease, so that the map keeps pace with the pin.
    co_await WhenAll(
        {map().MoveToLocationSparrowPin(m_sparrowAnimParam.m_pinMoveTime, m_sparrowAnimParam.m_pinMoveEase, inToken),
         pinAnimSparrowMove(flying, circle, inToken)});
    inPin->GetGameObject().SetAsLastSibling();
    co_await Delay(m_sparrowAnimParam.m_afterMoveDelayTime, inToken);
    co_await pinAnimReleasePin(inPin, getPinPositions().Latest.y, inToken);
}

Task<> PinActionController::pinAnimTakeOff(Ref<PinView> inPin, CancellationToken inToken)
{
    m_pinSparrowModel->PlayAnimFlying();
    // The destination is a height on the canvas, not a distance: from y = 70 to the default 1000
    // the pin rises by 930.
    const Shared<Tween> rise = Tweens::MoveAnchoredY(
        inPin->GetRectTransform(), m_sparrowAnimParam.m_takeOffMovingDestinationY, m_sparrowAnimParam.m_takeOffTime);
    rise->SetEase(m_sparrowAnimParam.m_takeOffEase);
    co_await rise->Wait(inToken, TweenCancel::Complete);
}

Task<> PinActionController::pinAnimSparrowMove(Ref<RectTransform> inPin, Ref<RectTransform> inCircle,
                                               CancellationToken inToken)
{
    const LatLng from = map().GetCurrentLocation(LocationType::DesiredDisplay);
    const LatLng to = map().GetPinActionLatestLatLng();
    const Ref<SimpleAudioComponent> wings = sounds().PlaySEWithLoop(WalkSeType::PinSparrowFlying);
    // The map moves meanwhile, so both are placed anew at each step from their coordinates. With
    // the default 3 seconds and InQuad, value is 0.25 after 1.5 seconds: a quarter of the way.
    const auto show = [=, this](float value) {
        inCircle->SetAnchoredPosition(map().GetLatestPinCanvasPosition());
        inPin->SetAnchoredPosition(map().LatLngToUICanvasPosition(GeoUtils::Interpolate(from, to, value))
                                   + Vec2(0, m_sparrowAnimParam.m_pinAfterViewpointOffsetY));
    };
    const Shared<Tween> flight = Tweens::To<float>([] { return 0.f; }, show, 1, m_sparrowAnimParam.m_pinMoveTime);
    // The looping sound is stopped by the tween, because a cancel leaves the method at the wait
    // below and a line after it would not run.
    flight->SetEase(m_sparrowAnimParam.m_pinMoveEase)->SetTarget(Ref<Object>(inPin))->OnKill([wings] {
        if (wings)
            wings->Stop();
    });
    co_await flight->Wait(inToken, TweenCancel::Complete);
}

Task<> PinActionController::pinAnimReleasePin(Ref<PinView> inPin, float inCanvasY, CancellationToken inToken)
{
    // Only y has to change, as the flight ends straight above the pin's place, by default 50 units
    // up.
    const Shared<Tween> drop =
        Tweens::MoveAnchoredY(inPin->GetRectTransform(), inCanvasY, m_sparrowAnimParam.m_stickTime);
    drop->SetEase(m_sparrowAnimParam.m_pinMoveEase);
    co_await drop->Wait(inToken, TweenCancel::Complete);
}

}
