/*
 * Turns vectors by ninety degrees by swapping the components and negating one, which keeps their
 * length.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// A quarter turn.
class VectorExtensions {
public:
    // With y pointing up, (1, 0) becomes (0, -1).
    static Vec2 PerpendicularClockwise(Vec2 inVector2) { return {inVector2.y, -inVector2.x}; }
    static Vec2 PerpendicularCounterClockwise(Vec2 inVector2) { return {-inVector2.y, inVector2.x}; }
};

}
