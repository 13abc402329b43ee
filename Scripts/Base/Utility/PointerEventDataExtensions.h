#pragma once

#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class PointerEventDataExtensions {
public:
    static bool IsMouseLeftButtonOrTouchFirstFinger(const PointerEvent& inEvent) { return inEvent.IsPrimary(); }
    // Every finger counts as the left button; the other buttons of a mouse have numbers below its own.
    static bool IsInputButtonLeft(const PointerEvent& inEvent) { return inEvent.pointer >= -1; }
};

}
