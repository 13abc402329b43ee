/*
 * Turns pointer events into moves and sizes of one object. The first finger down takes hold of it,
 * a drag moves it or, with two touches, sizes it, and the last finger up ends the touch. Two
 * values carry the hold from step to step, m_offsetPoint for moving and m_touchDistance for
 * sizing; resetting them makes the next step measure afresh, so the object doesn't jump. Derived
 * classes supply the objects and the limits, and events are ignored until initialize has set the
 * picture.
 */
#include "Scripts/Scenes/Portrait/Touch/AbstractPortraitTouchEvent.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Utility/MathUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"

namespace Morvek {

VIEW(AbstractPortraitTouchEvent)

void AbstractPortraitTouchEvent::initialize(PortraitManager& inManager, Image& inPicture)
{
    m_portraitManager = &inManager;
    m_secretaryImage = &inPicture;
    endTouch();
}

// ---- Fingers.

// Each finger counts, but of a mouse only the left button.
bool AbstractPortraitTouchEvent::hears(const PointerEvent& inEvent) const
{
    return m_isInteractable && m_secretaryImage && inEvent.pointer >= -1;
}

void AbstractPortraitTouchEvent::OnPointerDown(PointerEvent& inEvent)
{
    if (!hears(inEvent))
        return;
    m_fingers.push_back(inEvent.pointer);
    // A further finger neither takes a new hold nor is announced; listeners hear of the first one
    // only.
    if (m_fingers.size() > 1)
        return;
    SetTopSibling();
    anchor(inEvent.position);
    m_onMovementSubject.Send(this);
}

// Two fingers have no tap to be told from. This one isn't among them yet.
void AbstractPortraitTouchEvent::OnPotentialDrag(PointerEvent& inEvent)
{
    if (!m_fingers.empty())
        inEvent.isWaitingForThreshold = false;
}

void AbstractPortraitTouchEvent::OnDrag(PointerEvent& inEvent)
{
    if (!hears(inEvent) || !isFrontMost() || !Contains(m_fingers, inEvent.pointer))
        return;
    announceDrag();
    // All touches on the screen count here, not just m_fingers, so a second finger beside the
    // object sizes it too. A mouse makes no touches and therefore moves it.
    if (EventSystem::Touches().size() < 2) {
        dragTo(inEvent.position);
    } else {
        m_offsetPoint.reset(); // the second finger may lie beside it, and nobody tells when that leaves
        setZoom();
    }
}

void AbstractPortraitTouchEvent::OnPointerUp(PointerEvent& inEvent)
{
    // A finger that didn't come down on this object is not in the list, and its leaving changes
    // nothing.
    if (!hears(inEvent) || std::erase(m_fingers, inEvent.pointer) == 0)
        return;
    m_offsetPoint.reset(); // the finger that stays takes hold where it is
    m_touchDistance = 0;
    if (!m_fingers.empty())
        return;
    // The touch ends before listeners are told, so IsTouching is already false for them.
    endTouch();
    m_onMovementSubject.Send(this);
}

void AbstractPortraitTouchEvent::endTouch()
{
    // Nothing is sent from here: a touch ended by SetInteractable or by a pause goes without a
    // word to the observers of movement.
    m_fingers.clear();
    m_offsetPoint.reset();
    m_isDragging = false;
}

void AbstractPortraitTouchEvent::announceDrag()
{
    // The flag stays set until endTouch, so the start is sent once per touch, however many drags
    // follow.
    if (!std::exchange(m_isDragging, true))
        m_onDragStartSubject.Send(this);
}

void AbstractPortraitTouchEvent::SetInteractable(bool inIsInteractable)
{
    m_isInteractable = inIsInteractable;
    if (!inIsInteractable)
        endTouch();
}

void AbstractPortraitTouchEvent::ForceCancelOnApplicationPause() { endTouch(); }

// ---- Place.

void AbstractPortraitTouchEvent::anchor(Vec2 inPixel)
{
    // A finger at (120, 50) on an object at (100, 40) gives the offset (20, 10). When it moves to
    // (130, 50), dragTo puts the object at (110, 40), so the finger keeps the spot it took hold
    // of.
    m_offsetPoint = Canvas::PointIn(area(), inPixel) - position();
    m_touchDistance = 0;
}

void AbstractPortraitTouchEvent::dragTo(Vec2 inPixel)
{
    // After sizing, or when one of several fingers has left, there is no offset; taking hold at
    // the present pixel makes this first step a move of zero.
    if (!m_offsetPoint)
        anchor(inPixel);
    moveTo(Canvas::PointIn(area(), inPixel) - *m_offsetPoint);
    limitCheck(true);
}

void AbstractPortraitTouchEvent::moveTo(Vec2 inPlace)
{
    TransformExtensions::SetLocalPosXY(moveObject(), inPlace.x, inPlace.y);
}

RectTransform& AbstractPortraitTouchEvent::area() const { return *moveObject().Parent()->AsRect(); }

void AbstractPortraitTouchEvent::fitArea(const CameraAspectRatioBase& inAspectRatio)
{
    const float frame = inAspectRatio.FrameWidth();
    const bool isLying = m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape;
    // The same width is taken from two opposite ends. A frame of 50 gives the offsets (50, 0) and
    // (-50, 0) in landscape, otherwise (0, 50) and (0, -50).
    const Vec2 edge = isLying ? Vec2 {frame, 0} : Vec2 {0, frame};
    area().SetOffsets(edge, -edge);
}

void AbstractPortraitTouchEvent::ChangeMovableArea(const CameraAspectRatioBase& inAspectRatio)
{
    fitArea(inAspectRatio);
    limitCheck(true);
}

void AbstractPortraitTouchEvent::SetTopSibling() { moveObject().GetGameObject().SetAsLastSibling(); }
void AbstractPortraitTouchEvent::SetLastSibling() { moveObject().GetGameObject().SetSiblingIndex(0); }

bool AbstractPortraitTouchEvent::isFrontMost() const
{
    const GameObject& object = moveObject().GetGameObject();
    // SetTopSibling makes the object the last child, so the last child is the one in front.
    return object.Parent()->Children().back() == &object;
}

// ---- Size.

float AbstractPortraitTouchEvent::getZoomDistance()
{
    const auto& touches = EventSystem::Touches();
    // With fewer than two touches the old distance comes back, which makes the growth 0.
    return touches.size() < 2 ? m_touchDistance : (touches[0].position - touches[1].position).Length();
}

void AbstractPortraitTouchEvent::setZoom()
{
    const float distance = getZoomDistance();
    // Growth is a share of the last distance and is added to the zoom: from 200 to 220 pixels is
    // 0.1, so a zoom of 1 becomes 1.1. A last distance of 0 has nothing to compare with and gives
    // no growth.
    const float growth = m_touchDistance > 0 ? (distance - m_touchDistance) / m_touchDistance : 0;
    m_touchDistance = distance;
    const float zoom = std::clamp(m_zoom + growth, minZoomSize(), maxZoomSize());
    // The distance was stored before this return, so what fingers spread beyond the limit isn't
    // owed back: the zoom shrinks as soon as they close.
    if (MathUtil::IsEqual(zoom, m_zoom))
        return;
    m_zoom = zoom;
    TransformExtensions::SetScaleXY(zoomTarget(), zoom, zoom);
    // The limits are checked only after the new scale is set, and the callback comes last, when
    // size and place are settled.
    limitCheck(true);
    callScaleCallback();
}

}
