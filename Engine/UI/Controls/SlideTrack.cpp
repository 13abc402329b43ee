/*
 * Converts between a part of a track, 0 to 1, and places on it: Place sets a handle's anchors,
 * PartAt reads a point back. Both mirror reversed directions, so callers count from the
 * direction's own start.
 */
#include "Engine/UI/Controls/SlideTrack.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Pointer/PointerEvent.h"

namespace Engine {

namespace {
// Relies on the enum listing both vertical directions last.
bool isVertical(SlideDirection inDirection) { return inDirection >= SlideDirection::BottomToTop; }
bool isReversed(SlideDirection inDirection)
{
    return inDirection == SlideDirection::RightToLeft || inDirection == SlideDirection::TopToBottom;
}
}

void SlideTrack::Place(RectTransform& inRect, SlideDirection inDirection, float inFrom, float inTo)
{
    // Mirrored ends also change places, so that from stays the lower one: 0.2 to 0.5 becomes 0.5
    // to 0.8.
    if (isReversed(inDirection))
        std::tie(inFrom, inTo) = std::pair(1 - inTo, 1 - inFrom);
    if (isVertical(inDirection))
        inRect.SetAnchors({inRect.AnchorMin().x, inFrom}, {inRect.AnchorMax().x, inTo});
    else
        inRect.SetAnchors({inFrom, inRect.AnchorMin().y}, {inTo, inRect.AnchorMax().y});
}

float SlideTrack::PartAt(const RectTransform& inTrack, SlideDirection inDirection, Vec2 inPoint, float inHandlePart)
{
    const Rect& track = inTrack.GetRect();
    const float length = isVertical(inDirection) ? track.height : track.width;
    const float place = isVertical(inDirection) ? inPoint.y - track.y : inPoint.x - track.x;
    // The centre can't come nearer to an end than half the handle. On a track of 100 with a handle
    // part of 0.2, 80 remain, and place 50 gives (50 - 10) / 80 = 0.5.
    const float room = length * (1 - inHandlePart);
    const float part = room > 0 ? std::clamp((place - length * inHandlePart / 2) / room, 0.f, 1.f) : 0;
    return isReversed(inDirection) ? 1 - part : part;
}

Vec2 SlideTrack::GripOn(const RectTransform& inHandle, const PointerEvent& inEvent)
{
    const Vec2 point = Canvas::PointIn(inHandle, inEvent.position);
    const Rect& handle = inHandle.GetRect();
    return handle.Contains(point) ? point - handle.Centre() : Vec2();
}

}
