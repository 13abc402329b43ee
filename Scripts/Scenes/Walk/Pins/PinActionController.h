#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Pins/PinActionObjects.h"
#include "Scripts/Scenes/Walk/Pins/PinAnimationParameters.h"
#include "Scripts/Scenes/Walk/Sparrow/PinSparrowModel.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

class FieldLine;
class IMapController;
class ITopUI;
class IWalkSoundPlayer;
class PinAnimationView;
class PinControllerView;
class PinView;
class SproutView;

// Shows on the map how a pin arrives that the server has accepted. The first of a day gets a ring of sprouts; a later
// one is joined to the pin before it by a line of light, along which sprouts spring up and give it their lights; and
// one may be carried by the sparrow. The player taps it on twice, or skips all of it.
class PinActionController final : public Component {
    COMPONENT(PinActionController, Component)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator);
    // A skip ends it like a normal end.
    Task<> PlayPinAction(AbstractWalkPinApi inResponse, CancellationToken inToken);

protected:
    void onDestroy() override;

private:
    using Voice = Maybe<ControllerWalkVoice::RVoice>;
    struct PinPositions {
        Vec2 Latest;
        Vec2 Previous;
    };

    ITopUI& topUI() const;
    IMapController& map() const;
    IWalkSoundPlayer& sounds() const;

    Task<> playSequence(AbstractWalkPinApi inResponse, CancellationToken inToken);
    Task<> playFirstPinAnimation(Voice inVoice, CancellationToken inToken);
    Task<> playConnectingPinAnimation(Voice inVoice, CancellationToken inToken);
    ToggleScope showSkipButton() const;
    Task<> playVoice(Voice inVoice, CancellationToken inToken);
    // False when it was skipped: the pin stands there at once.
    Task<bool> playArrival(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken);
    Task<> playThrust(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken);
    Task<> waitForSingleTap(Ref<GameObject> inTouch, Ref<PinView> inPin, CancellationToken inToken);
    // Sprouts between the two newest pins give their light to the newer one.
    Task<> playSprouts(Ref<PinView> inPin, Ref<GameObject> inTouch, Ref<FieldLine> inLine, CancellationToken inToken);
    Task<> fadeOut(CancellationToken inToken);
    Task<> fadeIn(CancellationToken inToken);

    // PinActionSparrow.cpp
    Task<> playSparrowPinAnimation(int inSparrowId, Voice inVoice, CancellationToken inToken);
    Task<> carryPin(Ref<PinView> inPin, Ref<GameObject> inTouch, CancellationToken inToken);
    Task<> showFlight(Ref<PinView> inPin, CancellationToken inToken);
    Task<> pinAnimTakeOff(Ref<PinView> inPin, CancellationToken inToken);
    Task<> pinAnimSparrowMove(Ref<RectTransform> inPin, Ref<RectTransform> inCircle, CancellationToken inToken);
    Task<> pinAnimReleasePin(Ref<PinView> inPin, float inCanvasY, CancellationToken inToken);
    Vec2 abovePlayer(float inHeight) const;

    PinPositions getPinPositions() const;
    bool isPositionOutsideScreen(Vec2 inPosition) const;
    Vec2 calculateScreenBorderPosition(PinPositions inPins) const;

    PinAnimationParameter m_pinAnimParam;
    SproutAnimationParameter m_sproutAnimParam;
    SparrowAnimationParameter m_sparrowAnimParam;
    Ref<RectTransform> m_canvasRT; // as large as the screen
    Ref<PinAnimationView> m_pinAnimationPrefab;
    Ref<GameObject> m_pinRootGO;
    Ref<PinControllerView> m_pinControllerView;
    Ref<SproutView> m_sproutViewPrefab;
    Ref<GameObject> m_touchPrefab;
    Ref<FieldLine> m_linePrefab;
    Ref<GameObject> m_sparrowCirclePrefab; // where the pin will drop

    Shared<IServiceLocator> m_serviceLocator;
    Shared<PinActionObjects> m_animationObjects;
    Shared<PinSparrowModel> m_pinSparrowModel;
    bool m_isScreenDark = false;
};

}
