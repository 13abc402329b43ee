#pragma once

#include "Engine/Core/Type.h"

namespace Engine {

class RectTransform;
struct PointerEvent;

enum class SlideDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
inline constexpr const char* SLIDE_DIRECTION_NAMES[] {"LeftToRight", "RightToLeft", "BottomToTop", "TopToBottom"};
template<>
inline constexpr std::span<const char* const> ENUM_NAMES<SlideDirection> {SLIDE_DIRECTION_NAMES};

// What sliders and scrollbars have in common: a handle that slides within its parent.
namespace SlideTrack {
// From one part of the parent's length (0 to 1) to another.
void Place(RectTransform& inRect, SlideDirection inDirection, float inFrom, float inTo);
// How far along the track a handle of that part of its length stands when its centre is at the point.
float PartAt(const RectTransform& inTrack, SlideDirection inDirection, Vec2 inPoint, float inHandlePart = 0);
// Where a finger holds the handle, counted from its centre; nothing when it is beside it.
Vec2 GripOn(const RectTransform& inHandle, const PointerEvent& inEvent);
}

}
