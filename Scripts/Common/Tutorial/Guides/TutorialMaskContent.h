#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
}

namespace Morvek {

class MorvekMaskHoleArea;

// A dark mask with one hole, which answers one press. The hole keeps to the object that the view names as its target,
// wherever language, screen and list have put that, and an arrow points at it. Without a target it stays where it is.
class TutorialMaskContent final : public Component {
    COMPONENT(TutorialMaskContent, Component)
public:
    enum class Side { Above, Right, Below, Left }; // clockwise

    // It takes touches, or leaves them to the screen, from that moment on, and fades meanwhile.
    void SetActive(bool inIsActive);
    // Sent at the first press; then it is complete.
    const Observable<Unit>& OnPressButtonObservable() const { return m_onPressButtonSubject; }
    Task<> OnButtonPressedAsync(CancellationToken inToken) const;

private:
    void awake() override;
    void lateUpdate() override;
    void takeOverFromLeaving() const;
    RectTransform* findTarget() const; // none while it can't be seen
    void bringToFront();
    void placeHole(const Rect& inPixels);

    Ref<CanvasGroup> m_canvasGroup;
    Ref<MorvekMaskHoleArea> m_maskArea;
    Ref<RectTransform> m_arrow;
    Ref<GameObject> m_frame;        // around the hole
    Ref<GameObject> m_shut;         // the hole's own darkness
    std::string m_target;           // a name, with those of some objects around it in front: "Slots/StartButton"
    int m_targetIndex = 0;          // among several of that name, in reading order
    Side m_arrowSide = Side::Above; // where the arrow covers nothing that matters. At the screen's top, above is below

    Ref<RectTransform> m_followed;
    bool m_isPressed = false;
    Subject<> m_onPressButtonSubject;
};

}
