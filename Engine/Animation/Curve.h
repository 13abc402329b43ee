#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Type.h"

namespace Engine {

// A smooth curve through points (time, value), as a field of a view: "slide={points=[0,0 0.6,1.1 1,1]}".
// It never swings beyond a point, stays level outside them, and without any is the straight line from 0,0 to 1,1.
// A tween takes it as its ease.
struct Curve {
    std::vector<Vec2> points; // by time

    float operator()(float inTime) const;
    RECORD(Curve, points)
};

}
