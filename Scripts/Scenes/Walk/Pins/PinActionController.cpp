/*
 * Plays the arrival of a new pin and then hands back to the normal music. PlayPinAction loads the
 * sounds, and playSequence picks one of three courses: carried by the sparrow, first in the list,
 * or joined to the pin before. The courses put their temporary objects into m_animationObjects,
 * which PlayPinAction empties afterwards, skipped or not. A skip cancels just the inner token, so
 * this tidying still runs. Initialize has to come first, since it makes the objects and the
 * sparrow model.
 */
#include "Scripts/Scenes/Walk/Pins/PinActionController.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Pins/FieldLine.h"
#include "Scripts/Scenes/Walk/Pins/PinAnimationView.h"
#include "Scripts/Scenes/Walk/Pins/PinControllerView.h"
#include "Scripts/Scenes/Walk/Pins/PinView.h"
#include "Scripts/Scenes/Walk/Pins/SproutTrail.h"
#include "Scripts/Scenes/Walk/Pins/SproutView.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/TopUI/ISecretaryContents.h"
#include "Scripts/Scenes/Walk/TopUI/ITopUI.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW(PinActionController, m_pinAnimParam, m_sproutAnimParam, m_sparrowAnimParam, m_canvasRT, m_pinAnimationPrefab,
     m_pinRootGO, m_pinControllerView, m_sproutViewPrefab, m_touchPrefab, m_linePrefab, m_sparrowCirclePrefab)

namespace {

constexpr size_t FIRST_PIN_COUNT = 1;
constexpr int PIN_BGM = 202, SPARROW_PIN_BGM = 203;
constexpr float FADE_TIME = 0.5f;
constexpr float BORDER = 16; // between the end of a line that leaves the screen and its edge

}

void PinActionController::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    m_serviceLocator = inServiceLocator;
    m_animationObjects = Make<PinActionObjects>(*m_pinRootGO);
    m_pinSparrowModel = Make<PinSparrowModel>(inServiceLocator);
}

void PinActionController::onDestroy()
{
    if (m_pinSparrowModel)
        m_pinSparrowModel->Dispose();
}

ITopUI& PinActionController::topUI() const { return m_serviceLocator->Get<ITopUI>(); }
IMapController& PinActionController::map() const { return m_serviceLocator->Get<IMapController>(); }
IWalkSoundPlayer& PinActionController::sounds() const { return m_serviceLocator->Get<IWalkSoundPlayer>(); }

Task<> PinActionController::PlayPinAction(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    // Two nested sources: action ends when the caller cancels or this component is destroyed,
    // animation ends on a skip as well. What must outlive a skip, such as the closing fade and
    // music, takes the token of action.
    const CancellationSource action {inToken, DestroyToken()};
    CancellationSource animation {action.Token()};
    // Declared after animation and so destroyed before it, while the source that the lambda refers
    // to still exists.
    const ScopedSubscription skip = answer(topUI().OnSkipObservable(), [this, &animation] {
        sounds().PlaySE(WalkSeType::Decision);
        animation.Cancel();
    });
    const IWalkSoundPlayer::GroupScope group =
        co_await sounds().LoadSoundGroup(WalkSoundGroupType::PinAction, action.Token());
    const bool isCarried = inResponse.pin->Newest().IsSparrowUsed();
    co_await sounds().PlayBGM(isCarried ? SPARROW_PIN_BGM : PIN_BGM, action.Token());
    // A cancel comes back from here as a normal return, so the token has to be asked below whether
    // the whole action was cancelled or just the animation.
    co_await EndsCancelled(playSequence(inResponse, animation.Token()));
    m_animationObjects->Destroy();
    if (action.Token().IsCancelled())
        co_return;
    if (m_isScreenDark) // skipped while the map was shown anew
        fadeIn(action.Token()).Forget();
    sounds().StopBGM();
    co_await sounds().PlayTimeSlotBGM(action.Token());
}

Task<> PinActionController::playSequence(AbstractWalkPinApi inResponse, CancellationToken inToken)
{
    const std::vector<ControllerWalkPin::RLocation>& pins = inResponse.pin->location;
    // The list already holds the new pin, at its back. The sparrow is checked first; the size
    // decides only between the other two, and 1 means that there is no earlier pin to draw a line
    // to.
    if (pins.back().IsSparrowUsed())
        return playSparrowPinAnimation(pins.back().sparrow_id, inResponse.voice, std::move(inToken));
    if (pins.size() == FIRST_PIN_COUNT)
        return playFirstPinAnimation(inResponse.voice, std::move(inToken));
    return playConnectingPinAnimation(inResponse.voice, std::move(inToken));
}

Task<> PinActionController::playFirstPinAnimation(Voice inVoice, CancellationToken inToken)
{
    const Ref<GameObject> touch = &m_animationObjects->Instantiate(*m_touchPrefab);
    touch->SetActive(false);
    const Ref<PinAnimationView> ring = &m_animationObjects->Instantiate(*m_pinAnimationPrefab);
    const Ref<GameObject> object = map().GetPinActionLatestPinGO();
    object->SetActive(true);
    const Ref<PinView> pin = object->GetComponent<PinView>();
    pin->Initialize();
    // Both signals are subscribed to before the ring plays. The ring starts the pin's glow, which
    // is why the method waits at its end for the glow to fade.
    ring->OnPlayAnimationSoundObservable().Subscribe(*ring,
                                                     [this](const WalkSeType& sound) { sounds().PlaySE(sound); });
    ring->PlayGlowAnimationObservable().Subscribe(*ring, [pin](const Unit&) { pin->PlayPinGlowAnimation(); });
    ring->GetGameObject().SetActive(false); // it grows once the pin stands

    co_await playVoice(inVoice, inToken);
    const ToggleScope skippable = showSkipButton();
    if (!co_await playArrival(pin, touch, inToken))
        co_return;
    ring->GetGameObject().SetActive(true);
    co_await ring->PlaySproutGrowAnimation(inToken);
    co_await waitForSingleTap(touch, pin, inToken);
    co_await ring->PlaySproutLightAnimation(inToken);
    co_await pin->WaitForGlowFadeOut(inToken);
}

Task<> PinActionController::playConnectingPinAnimation(Voice inVoice, CancellationToken inToken)
{
    // Valid for the present view only. ViewLatestTwoPins changes the view, so the positions are
    // read again after it.
    const PinPositions first = getPinPositions();
    const Ref<GameObject> touch = &m_animationObjects->Instantiate(*m_touchPrefab);
    touch->SetActive(false);
    const Ref<PinView> pin = &map().UseLatestPin();
    pin->Initialize();

    co_await playVoice(inVoice, inToken);
    const ToggleScope skippable = showSkipButton();
    if (!co_await playArrival(pin, touch, inToken))
        co_return;
    const Ref<FieldLine> line = &m_animationObjects->Instantiate(*m_linePrefab);
    // With the earlier pin already in view this line is left out, and only the one after the
    // change of view is drawn.
    if (isPositionOutsideScreen(first.Previous))
        co_await line->PlayLineAnim(first.Latest, calculateScreenBorderPosition(first), true, sounds(), inToken);
    co_await fadeOut(inToken);
    map().ViewLatestTwoPins();
    co_await Delay(m_pinAnimParam.m_screenTransitionFadeOutTime, inToken);
    pin->DisplayPinNumber();
    const PinPositions pins = getPinPositions();
    co_await WhenAll({line->PlayLineAnim(pins.Latest, pins.Previous, false, sounds(), inToken), fadeIn(inToken)});
    co_await playSprouts(pin, touch, line, inToken);
}

ToggleScope PinActionController::showSkipButton() const
{
    // The scope may end after the top UI is gone, hence the Ref and its test.
    return ToggleScope::On([ui = Ref(&topUI())](bool isOn) {
        if (ui)
            ui->SetSkipButtonActive(isOn);
    });
}

Task<> PinActionController::playVoice(Voice inVoice, CancellationToken inToken)
{
    if (inVoice)
        co_await topUI().Secretary().PlayMessage(*inVoice, inToken);
}

Task<bool> PinActionController::playArrival(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken)
{
    const bool isSkipped = co_await EndsCancelled(playThrust(inPin, inTouch, inToken));
    // A cancel also gets here when the scene is taken down, and the pin may be gone by then.
    if (isSkipped && inPin)
        inPin->ResetAfterSkip();
    co_return !isSkipped;
}

Task<> PinActionController::playThrust(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken)
{
    co_await inPin->PlayGlowFadeInFaceAnimation(inToken);
    co_await waitForSingleTap(inTouch, inPin, inToken);
    co_await inPin->PlayThrustAnimation(inToken);
}

Task<> PinActionController::waitForSingleTap(Ref<GameObject> inTouch, Ref<PinView> inPin, CancellationToken inToken)
{
    const auto waiting = ToggleScope::On([view = m_pinControllerView](bool isOn) {
        if (view)
            view->ToggleScreenButtonActive(isOn);
    });
    // With the pin at (10, 20), its PinRT at (0, 5) and 80 high, and the default offset of 30, the
    // prompt goes to (10, 135).
    const Vec2 pin = inPin->GetRectTransform().AnchoredPosition() + inPin->PinRT().AnchoredPosition();
    const Vec2 above {0, inPin->PinRT().SizeDelta().y + m_pinAnimParam.m_touchObjectOffset};
    inTouch->GetRectTransform().SetAnchoredPosition(pin + above);
    inTouch->SetActive(true);
    inTouch->SetAsLastSibling();
    // A cancel leaves the method at this wait with the prompt still active; it goes when
    // PlayPinAction destroys the animation objects.
    co_await m_pinControllerView->ScreenButtonOnClickObservable().Next(inToken);
    inTouch->SetActive(false);
}

Task<> PinActionController::playSprouts(Ref<PinView> inPin, Ref<GameObject> inTouch, Ref<FieldLine> inLine,
                                        CancellationToken inToken)
{
    const PinPositions pins = getPinPositions();
    const auto trail =
        Make<SproutTrail>(m_serviceLocator, m_animationObjects, m_sproutAnimParam, m_sproutViewPrefab, inPin);
    co_await trail->Plant(pins.Latest, pins.Previous, inLine, inToken);
    co_await waitForSingleTap(inTouch, inPin, inToken);
    co_await trail->TurnIntoLight(inToken);
    co_await trail->GatherLight(inToken);
}

Task<> PinActionController::fadeOut(CancellationToken inToken)
{
    // Set before the fade starts, and cleared in fadeIn only once that has finished. A skip in
    // between, or in the middle of either fade, leaves it true, and PlayPinAction then brings the
    // light back.
    m_isScreenDark = true;
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, std::move(inToken), FADE_TIME);
}

Task<> PinActionController::fadeIn(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, FADE_TIME);
    m_isScreenDark = false;
}

PinActionController::PinPositions PinActionController::getPinPositions() const
{
    // The newest comes first. With fewer than two positions at() throws, so there must be an
    // earlier pin.
    const std::vector<Vec2> positions = map().GetLatestTwoPinCanvasPosition();
    return {positions.at(0), positions.at(1)};
}

bool PinActionController::isPositionOutsideScreen(Vec2 inPosition) const
{
    // Positions count from the middle of the canvas. If it is 600 wide, x = 300 is still inside
    // and x = 301 is outside.
    const Vec2 half = m_canvasRT->Size() / 2;
    return std::abs(inPosition.x) > half.x || std::abs(inPosition.y) > half.y;
}

// Where the way to the previous pin leaves the screen, and a little before that.
Vec2 PinActionController::calculateScreenBorderPosition(PinPositions inPins) const
{
    const Vec2 half = m_canvasRT->Size() / 2;
    const Vec2 way = inPins.Previous - inPins.Latest;
    const Vec2 ahead = way / way.Length();
    // The way to go until that edge is met. An axis without movement gets the largest float, so
    // that the other one wins the min below.
    const auto distance = [](float from, float direction, float edge) {
        return direction == 0 ? std::numeric_limits<float>::max() : ((direction > 0 ? edge : -edge) - from) / direction;
    };
    // The nearer edge counts. With half (300, 500), Latest (0, 0) and Previous (600, 800), ahead
    // is (0.6, 0.8) and the distances are 500 and 625; 500 - 16 = 484 along the way gives (290.4,
    // 387.2).
    const float toEdge =
        std::min(distance(inPins.Latest.x, ahead.x, half.x), distance(inPins.Latest.y, ahead.y, half.y));
    return inPins.Latest + ahead * (toEdge - BORDER);
}

}
