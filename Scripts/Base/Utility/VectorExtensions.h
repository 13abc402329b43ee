/*
 * Turns and mirrors flat vectors by exchanging coordinates and signs alone.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class VectorExtensions {
public:
    static Vec2 SwapXY(Vec2 inVec) { return {inVec.y, inVec.x}; }
    // A quarter turn.
    static Vec2 PerpendicularClockwise(Vec2 inVector2) { return {inVector2.y, -inVector2.x}; }
    // With y pointing up, (1, 0) becomes (0, 1).
    static Vec2 PerpendicularCounterClockwise(Vec2 inVector2) { return {-inVector2.y, inVector2.x}; }
};

}
