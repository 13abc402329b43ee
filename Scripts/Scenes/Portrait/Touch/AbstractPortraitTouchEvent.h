#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Streams/Stream.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

class CameraAspectRatioBase;
class PortraitManager;

// What the player moves with one finger and sizes with two: the swords before the camera, and the stamps on a picture.
// The first finger brings it to the front, and only what is in front moves. All places are those within its area, which
// turns with the content.
class AbstractPortraitTouchEvent : public Component,
                                   public IPointerDown,
                                   public IPointerUp,
                                   public IPotentialDrag,
                                   public IDrag {
    COMPONENT(AbstractPortraitTouchEvent, Component)
public:
    static constexpr float DEFAULT_ZOOM = 1;

    bool IsTouching() const { return !m_fingers.empty(); }
    bool IsDragging() const { return m_isDragging; } // this touch has moved
    // False: touches do nothing, and a present one ends.
    void SetInteractable(bool inIsInteractable);
    // The game was away, and fingers may have left unseen.
    virtual void ForceCancelOnApplicationPause();

    // The first finger has come, or the last one has gone.
    const Observable<AbstractPortraitTouchEvent*>& OnMovementObservable() const { return m_onMovementSubject; }
    const Observable<AbstractPortraitTouchEvent*>& OnDragStartObservable() const { return m_onDragStartSubject; }

    // The area in which it may be is as large as the picture.
    void ChangeMovableArea(const CameraAspectRatioBase& inAspectRatio);
    void SetTopSibling();  // before all others
    void SetLastSibling(); // behind them

    void OnPointerDown(PointerEvent& inEvent) override;
    void OnPointerUp(PointerEvent& inEvent) override;
    void OnPotentialDrag(PointerEvent& inEvent) override;
    void OnDrag(PointerEvent& inEvent) override;

protected:
    virtual float maxZoomSize() const { return 2; }
    virtual float minZoomSize() const { return 0.1f; }
    virtual Transform& moveObject() const = 0;
    virtual Transform& zoomTarget() const = 0;
    virtual void setZoom();
    virtual float getZoomDistance(); // of two fingers, in pixels
    virtual void limitCheck(bool inRunsCallbacks) { }
    virtual void callScaleCallback() { }

    void initialize(PortraitManager& inManager, Image& inPicture);
    RectTransform& area() const; // the parent of the object that is moved
    void fitArea(const CameraAspectRatioBase& inAspectRatio);
    bool isFrontMost() const;
    Vec2 position() const { return moveObject().LocalPosition().XY(); }
    void moveTo(Vec2 inPlace);
    bool isInteractable() const { return m_isInteractable; }
    void endTouch();
    void announceDrag();

    Ref<PortraitManager> m_portraitManager;
    Ref<Image> m_secretaryImage; // its picture
    float m_zoom = DEFAULT_ZOOM;
    float m_touchDistance = 0; // at the last step of sizing; 0: the next one only measures
    bool m_isDragging = false;
    Subject<AbstractPortraitTouchEvent*> m_onMovementSubject;

private:
    bool hears(const PointerEvent& inEvent) const;
    void anchor(Vec2 inPixel);
    void dragTo(Vec2 inPixel);

    bool m_isInteractable = true;
    std::vector<int> m_fingers;        // that came down on it and are still there
    std::optional<Vec2> m_offsetPoint; // from its position to the finger that holds it
    Subject<AbstractPortraitTouchEvent*> m_onDragStartSubject;
};

}
