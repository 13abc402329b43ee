/*
 * Declares the view of the top bar and the button types that it shares with its controller. The
 * view reports clicks through two streams and is otherwise driven from outside by its setters.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Button;
class CanvasGroup;
}

namespace Morvek {

class MorvekText;
class VisibleAnimator;

// Secretary, SparrowPress and SparrowClick are never sent by the view. The controller adds them
// for parts that have their own streams, so that all presses can be handled alike.
enum class TopUIButtonTypes {
    ReturnToHome,
    Compass,
    CurrentLocation,
    Mission,
    Secretary,
    Pin,
    Attribution,
    SparrowPress, // held to the end
    SparrowClick,
};

// The buttons of the top bar and how they look.
class TopUIView final : public Component {
    COMPONENT(TopUIView, Component)
public:
    const Observable<TopUIButtonTypes>& AnyButtonClickedObservable() const { return m_anyButtonClickedSubject; }
    // Kept apart from the types above, so a skip carries no type.
    const Observable<Unit>& SkipObservable() const;
    // True once the bar is almost wholly faded in; the sparrow's guides wait for it.
    bool IsDisplayed() const;

    // With the balloon above it; a mark stands there instead when no pin is left.
    void SetPinButtonActive(bool inIsActive);
    void SetPinCountText(const std::string& inText);
    // Only stops or starts the movement. Whether the balloon is there at all is settled by
    // SetPinButtonActive.
    void SetPinBalloonAnimatorEnabled(bool inIsEnabled);
    void OnUpdatedMapDirection(float inDegrees);
    void OnUpdatedMapLocation(bool inIsAtPlayer);
    void ToggleSkipButtonActive(bool inIsActive);
    void FadeInOut(bool inIsFadeIn);

protected:
    void awake() override;

private:
    Task<> show(CancellationToken inToken);
    Task<> hide(CancellationToken inToken);

    Ref<Button> m_returnButton;
    Ref<Button> m_compassButton; // its own needle
    Ref<Button> m_currLocationButton;
    Ref<Button> m_missionButton;
    Ref<Button> m_pinButton;
    Ref<GameObject> m_pinRestZeroGO;
    Ref<MorvekText> m_restPinActionCount;
    Ref<Animator> m_restPinBalloonAnimator;
    Ref<Button> m_skipButton;
    Ref<Button> m_attributionButton;
    // Its alpha tells whether the bar is displayed, and its interactable flag lets touches in or
    // shuts them out.
    Ref<CanvasGroup> m_canvasGroup;
    Ref<VisibleAnimator> m_topUiAnimator;
    Subject<TopUIButtonTypes> m_anyButtonClickedSubject;
};

}
