#pragma once

#include "Engine/Core/Math.h"

// The outlines that figures are drawn with, from a few points each. All is in pixels of the page, y downwards.
namespace Pack {

using Engine::Vec2;
using Outline = std::vector<Vec2>;

struct Knot {
    Vec2 place;
    float radius = 0;
    bool isCorner = false;
};
using Knots = std::span<const Knot>;

namespace Outlines {

constexpr Vec2 LIGHT {-0.6f, -0.8f}; // the way to it: it comes from the upper left

// Closed, and smooth except at its corners.
Outline Curve(Knots inKnots);
// Along the knots, as thick as their radii, with round ends: a limb, a cord.
Outline Tube(Knots inKnots);
// The same with ends that are cut off: a ribbon, a collar.
Outline Band(Knots inKnots);
// A stroke of the brush, which swells and ends in a point on both sides.
Outline Stroke(Knots inKnots, float inWidth);
// A lock of hair, a leaf, a flame: round at its root and pointed at its end.
Outline Lock(Knots inKnots, float inWidth);
// The fine line that parts such a lock from those beside it.
Outline Parting(Knots inKnots, float inWidth);
// The side of such a lock that the light doesn't reach.
Outline LockShade(Knots inKnots, float inWidth);
// The shadow beside a fold, from its line towards the light.
Outline Crescent(Knots inKnots, float inWidth);
// Cloth that is stretched around the knots' circles, whichever way they lie: a sleeve.
Outline Hull(Knots inKnots);

// Tears the edges that face down, as deep as given.
Outline Ragged(const Outline& inOutline, float inDepth);
// Without the points that nobody would miss, and clockwise, so that outlines which overlap add up.
Outline Tidy(Outline inOutline);
// How broad a piece is, whatever way it lies: a disc's diameter, twice a ribbon's width.
float Breadth(std::span<const Outline> inOutlines);
Engine::Rect Bounds(std::span<const Outline> inOutlines);

}

Vec2 Turned(Vec2 inPoint, float inDegrees);

}
