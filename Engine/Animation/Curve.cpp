/*
 * Evaluates a curve by finding the two points around a time and joining them with a cubic that has
 * a fitting slope at each.
 */
#include "Engine/Animation/Curve.h"

namespace Engine {

namespace {

float slopeBetween(Vec2 inFrom, Vec2 inTo) { return inTo.x > inFrom.x ? (inTo.y - inFrom.y) / (inTo.x - inFrom.x) : 0; }

// Level where the curve turns; elsewhere the harmonic mean of both sides, which can't overshoot.
float slopeAt(const std::vector<Vec2>& inPoints, size_t inIndex)
{
    if (inIndex == 0)
        return slopeBetween(inPoints[0], inPoints[1]);
    const float before = slopeBetween(inPoints[inIndex - 1], inPoints[inIndex]);
    if (inIndex + 1 == inPoints.size())
        return before;
    const float after = slopeBetween(inPoints[inIndex], inPoints[inIndex + 1]);
    return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

}

float Curve::operator()(float inTime) const
{
    if (points.empty())
        return inTime;
    // The first point later than the time, so from.x <= inTime < to.x below and the length is
    // never 0, even where two points share a time. The points must be sorted.
    const size_t next = size_t(std::ranges::upper_bound(points, inTime, {}, &Vec2::x) - points.begin());
    if (next == 0 || next == points.size())
        return next == 0 ? points.front().y : points.back().y;
    const Vec2 from = points[next - 1], to = points[next];
    const float length = to.x - from.x, t = (inTime - from.x) / length;
    // Adds the slopes to the smooth step and vanishes at both points. For 0,0 0.6,1.1 1,1 at 0.3,
    // t is 0.5 and the slopes are 1.83 and 0: 0.55 + 0.1375 = 0.6875.
    const float bend = slopeAt(points, next - 1) * (1 - t) - slopeAt(points, next) * t;
    return Lerp(from.y, to.y, t * t * (3 - 2 * t)) + bend * length * t * (1 - t);
}

}
