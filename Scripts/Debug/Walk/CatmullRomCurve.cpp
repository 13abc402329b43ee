/*
 * Lays a smooth line through points and tells which position lies at a share or a length of it.
 * The curve's own parameter doesn't run evenly with distance, so each segment is cut into chords
 * whose lengths are stored, and a position is found by walking these lengths. The stored lengths
 * have to fit the points, the loop flag and the resolution, which is why a change to one of these
 * ends in measureAll().
 */
#include "Scripts/Debug/Walk/CatmullRomCurve.h"

namespace Morvek {

int CatmullRomCurve::segmentCount() const
{
    // Three points make two segments when open and three as a loop, where the last leads back to
    // the first point.
    if (PointCount() < 2)
        return 0;
    return m_isLoop ? PointCount() : PointCount() - 1;
}

// A new point bends the stretches beside its neighbours too; there are never so many that measuring all would matter.
void CatmullRomCurve::AddPoint(Vector2d inPosition, bool inIsNonCurve)
{
    m_points.push_back({inPosition, inIsNonCurve});
    measureAll();
}

void CatmullRomCurve::AddPoints(std::span<const Point> inPoints)
{
    // The span mustn't view this curve's own list, whose points may move in memory when one is
    // added.
    for (const Point& point : inPoints)
        AddPoint(point.Position, point.IsNonCurve);
}

void CatmullRomCurve::Clear()
{
    m_points.clear();
    measureAll();
}

void CatmullRomCurve::SetResolution(int inResolution)
{
    if (inResolution < 1)
        throw std::invalid_argument("A curve is measured in at least one chord");
    if (std::exchange(m_resolution, inResolution) != inResolution)
        measureAll();
}

void CatmullRomCurve::SetLoop(bool inIsLoop)
{
    if (std::exchange(m_isLoop, inIsLoop) != inIsLoop)
        measureAll();
}

void CatmullRomCurve::measureAll()
{
    // Fresh, empty segments are needed, since measure() appends to the chord list and adds to both
    // sums.
    m_segments.assign(size_t(segmentCount()), {});
    m_totalDistance = 0;
    for (int i = 0; i < segmentCount(); ++i)
        measure(i);
}

void CatmullRomCurve::measure(int inSegment)
{
    Segment& segment = m_segments[size_t(inSegment)];
    Vector2d last = m_points[size_t(inSegment)].Position;
    for (int i = 1; i <= m_resolution; ++i) {
        // With a resolution of 20 the parameter goes up by 0.05 a chord. The chords cut across the
        // bends, so the sum is slightly below the true length.
        const Vector2d next = pointOn(inSegment, double(i) / m_resolution);
        segment.LengthList.push_back((next - last).Length());
        segment.CurveDistance += segment.LengthList.back();
        last = next;
    }
    m_totalDistance += segment.CurveDistance;
}

// Between two points the curve also looks at the ones before and after them. At an open end and at a corner a point
// stands in for its missing neighbour.
Vector2d CatmullRomCurve::pointOn(int inSegment, double inPart) const
{
    const int a = inSegment, b = around(inSegment + 1);
    // On an open line of four points, the first segment works with points 0, 0, 1, 2 and the last
    // with 1, 2, 3, 3.
    const bool isBeginning = m_points[size_t(a)].IsNonCurve || (!m_isLoop && a == 0);
    const bool isEnd = m_points[size_t(b)].IsNonCurve || (!m_isLoop && b == PointCount() - 1);
    const Vector2d p0 = m_points[size_t(isBeginning ? a : around(a - 1))].Position;
    const Vector2d p1 = m_points[size_t(a)].Position;
    const Vector2d p2 = m_points[size_t(b)].Position;
    const Vector2d p3 = m_points[size_t(isEnd ? b : around(b + 1))].Position;
    const double s = inPart;
    // Gives p1 at 0 and p2 at 1, so neighbouring segments meet in their shared point. Between two
    // corners the bend drops out and the way is straight.
    return (p1 * 2 + (p2 - p0) * s + (p0 * 2 - p1 * 5 + p2 * 4 - p3) * (s * s)
            + (p1 * 3 + (p3 - p2 * 3) - p0) * (s * s * s))
        * 0.5;
}

Vector2d CatmullRomCurve::GetPosition(double inPart) const
{
    if (m_points.empty())
        throw std::logic_error("A curve without points leads nowhere");
    // A loop takes -0.25 as 0.75 and 1.25 as 0.25. A whole negative number such as -1 becomes 1,
    // which the check for the end below sends to the first point.
    double part = inPart;
    if (m_isLoop && part < 0)
        part = std::fmod(part, 1) + 1;
    else if (m_isLoop && part >= 1)
        part = std::fmod(part, 1);
    if (m_segments.empty() || part <= 0)
        return m_points.front().Position;
    if (part >= 1)
        return m_isLoop ? m_points.front().Position : m_points.back().Position;

    double left = part * m_totalDistance;
    for (size_t i = 0; i < m_segments.size(); ++i) {
        const Segment& segment = m_segments[i];
        // The last segment takes whatever is left, so that rounding can't lead past the end.
        if (left > segment.CurveDistance && i + 1 < m_segments.size()) {
            left -= segment.CurveDistance;
            continue;
        }
        for (size_t chord = 0; chord < segment.LengthList.size(); ++chord) {
            const double length = segment.LengthList[chord];
            // With chords of 2 and 3, a rest of 4 lies two thirds along the second, which is (1 +
            // 2/3) / resolution of the segment. A chord without length, as between equal points,
            // isn't divided by.
            if (left <= length)
                return pointOn(int(i), (double(chord) + (length > 0 ? left / length : 0)) / m_resolution);
            left -= length;
        }
        // Reached when rounding leaves a little more than the chords add up to.
        return pointOn(int(i), 1);
    }
    return m_points.back().Position;
}

Vector2d CatmullRomCurve::GetPositionByDistance(double inDistance) const
{
    // A line without length, such as a single point, gives its first point instead of a division
    // by zero.
    return GetPosition(m_totalDistance > 0 ? inDistance / m_totalDistance : 0);
}

}
