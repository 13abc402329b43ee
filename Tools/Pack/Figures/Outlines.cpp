/*
 * Turns a few knots into closed polygons. A line of knots is sampled by follow as a smooth cubic
 * curve, and around widens the samples by their radii to both sides; Crescent and LockShade lay
 * their two edges themselves, and Hull wraps circles instead. Ragged, Tidy, Breadth and Bounds
 * work on finished outlines. As y runs downwards, a positive sum of cross products means clockwise
 * on the page, and across points outwards from a clockwise outline; the signs below rest on this.
 * The functions share no state.
 */
#include "Tools/Pack/Figures/Outlines.h"

#include <numbers>

namespace Pack {

namespace {

constexpr int STEPS = 12;          // from one knot to the next
constexpr float TOLERANCE = 0.07f; // pixels
constexpr float PI = std::numbers::pi_v<float>;

float cross(Vec2 inA, Vec2 inB) { return inA.x * inB.y - inA.y * inB.x; }
// The lower bound keeps a zero vector at zero instead of dividing by zero, which matters where
// knots or samples coincide.
Vec2 unit(Vec2 inVector) { return inVector / std::max(inVector.Length(), 1e-6f); }
// A quarter turn to the left of the heading: (1, 0), which runs to the right, gives (0, -1), which
// is up on the page.
Vec2 across(Vec2 inVector) { return unit({inVector.y, -inVector.x}); }

// Many points along a smooth line through the knots.
std::vector<Knot> follow(Knots inKnots, bool inIsClosed)
{
    const size_t count = inKnots.size();
    // Indices wrap, so the last knot of a closed line is followed by the first.
    const auto at = [&](size_t index) { return inKnots[index % count]; };
    const auto isSharp = [&](size_t index) {
        return at(index).isCorner || (!inIsClosed && (index == 0 || index == count - 1));
    };
    // The tangent at a knot halves the angle between the ways into and out of it. Both are brought
    // to unit length first, so a distant neighbour pulls no harder than a near one. At the ends of
    // an open line isSharp holds, and this isn't called.
    const auto direction = [&](size_t index) {
        return unit(unit(at(index + 1).place - at(index).place) + unit(at(index).place - at(index + count - 1).place));
    };
    std::vector<Knot> points;
    // A closed line has a stretch from each knot, an open one has none from its last. Four knots
    // thus give 48 points closed, and 36 and the end point open.
    for (size_t i = 0; i + (inIsClosed ? 0 : 1) < count; ++i) {
        const Knot from = at(i), to = at(i + 1);
        const float reach = (to.place - from.place).Length() * 0.36f;
        // The inner control points of a cubic curve. Both stretches at a smooth knot use the same
        // tangent, so they meet without a kink.
        Vec2 first = isSharp(i) ? from.place : from.place + direction(i) * reach;
        Vec2 second = isSharp(i + 1) ? to.place : to.place - direction(i + 1) * reach;
        // The bend goes on up to a corner, as a brush would.
        if (isSharp(i))
            first = Engine::Lerp(from.place, second, 0.45f);
        // This builds on the first that may just have been moved. With sharp ends at 0 and 100,
        // first becomes 45 and second 75.25; both lie on the chord, so the stretch is straight.
        if (isSharp(i + 1))
            second = Engine::Lerp(to.place, first, 0.45f);
        for (int step = 0; step < STEPS; ++step) {
            // t stops short of 1, because the next stretch begins with that very point.
            const float t = float(step) / STEPS, u = 1 - t;
            points.push_back(
                {from.place * (u * u * u) + first * (3 * u * u * t) + second * (3 * u * t * t) + to.place * (t * t * t),
                 Engine::Lerp(from.radius, to.radius, t)});
        }
    }
    if (!inIsClosed)
        points.push_back(inKnots.back());
    return points;
}

// The same line, with a radius that follows from how much of it lies behind (0 to 1).
std::vector<Knot> follow(Knots inKnots, const std::function<float(float)>& inRadius)
{
    // The knots' own radii are interpolated here too, but replaced below.
    std::vector<Knot> points = follow(inKnots, false);
    std::vector<float> distances {0};
    for (size_t i = 1; i < points.size(); ++i)
        distances.push_back(distances.back() + (points[i].place - points[i - 1].place).Length());
    // The part is measured along the sampled line and not by index, so unevenly spaced knots don't
    // distort the profile. If the points coincide, the lower bound makes each part 0.
    for (size_t i = 0; i < points.size(); ++i)
        points[i].radius = inRadius(distances[i] / std::max(distances.back(), 1e-6f));
    return points;
}

// On which side of them the light falls, as a factor for sideAt.
float litSideOf(Knots inPoints)
{
    // Just the way from the first point to the last counts, so a bent line keeps one lit side over
    // its whole length. For a line to the right, across is (0, -1) and its product with LIGHT 0.8,
    // hence 1.
    const Vec2 way = inPoints.back().place - inPoints.front().place;
    return across(way).x * Outlines::LIGHT.x + across(way).y * Outlines::LIGHT.y > 0 ? 1 : -1;
}

Vec2 sideAt(Knots inPoints, size_t inIndex)
{
    // The heading at a point is taken from its two neighbours; at an end the point itself stands
    // in for the missing one. The result is as long as the radius there.
    const Vec2 before = inPoints[inIndex == 0 ? 0 : inIndex - 1].place;
    const Vec2 after = inPoints[std::min(inIndex + 1, inPoints.size() - 1)].place;
    return across(after - before) * inPoints[inIndex].radius;
}

// Up one side and down the other.
Outline around(std::vector<Knot> inPoints, bool inHasRoundEnds)
{
    Outline outline;
    // The second pass runs over the reversed points, where the heading and with it sideAt are
    // turned about. That yields the opposite edge, already in the order that closes the outline.
    for (int side = 0; side < 2; ++side) {
        for (size_t i = 0; i < inPoints.size(); ++i)
            outline.push_back(inPoints[i].place + sideAt(inPoints, i));
        // The cap swings the last offset past the heading to the other side. It leaves out 0 and
        // 180 degrees, which the two edges supply. Where the radius is 0, its 11 points fall
        // together on the tip.
        for (float degrees = 15; inHasRoundEnds && degrees < 180; degrees += 15)
            outline.push_back(inPoints.back().place + Turned(sideAt(inPoints, inPoints.size() - 1), degrees));
        std::ranges::reverse(inPoints);
    }
    return outline;
}

// Swells from 0.5 at the root to 1 at WIDEST, then falls to 0 at the tip. At 0.66, rest is 0.5 and
// the result 0.75 * 0.875, about 0.66. Both branches meet at 1, so the edge has no step.
float lockRadius(float inPart)
{
    constexpr float WIDEST = 0.32f;
    if (inPart < WIDEST)
        return 0.5f + 0.5f * std::sin(inPart / WIDEST * PI / 2);
    const float rest = (inPart - WIDEST) / (1 - WIDEST);
    return (1 - rest * rest) * (1 - 0.5f * rest * rest);
}

// Builds one half of the hull from the points sorted by x, then the other from the same points
// backwards. The result runs clockwise on the page, which Hull relies on for the direction of its
// swing.
Outline convexHull(Outline inPoints)
{
    std::ranges::sort(inPoints, {}, [](Vec2 point) { return std::pair(point.x, point.y); });
    Outline hull;
    for (int half = 0; half < 2; ++half) {
        const size_t start = hull.size();
        for (const Vec2 point : inPoints) {
            // Drops points that don't turn clockwise, including duplicates and those on a straight
            // edge. The bound by start keeps the second half from eating into the first.
            while (hull.size() >= start + 2 && cross(hull.back() - hull[hull.size() - 2], point - hull.back()) <= 0)
                hull.pop_back();
            hull.push_back(point);
        }
        // The last point of a half is also the first of the other, so it is left to that one.
        hull.pop_back();
        std::ranges::reverse(inPoints);
    }
    return hull;
}

// How far below the next edge above it a point lies.
float heightAt(Vec2 inPoint, const Outline& inOutline)
{
    float height = 1e9f;
    for (size_t i = 0; i < inOutline.size(); ++i) {
        const Vec2 from = inOutline[i], to = inOutline[(i + 1) % inOutline.size()];
        // Counting one end as inside and the other as outside makes a shared corner count once. It
        // also skips upright edges, for which the division below would be by zero.
        if ((from.x <= inPoint.x) == (to.x <= inPoint.x))
            continue;
        const float y = Engine::Lerp(from.y, to.y, (inPoint.x - from.x) / (to.x - from.x));
        // The margin of a pixel leaves out the edge on which the point itself lies. If nothing is
        // above, the height stays at 1e9 and limits nothing.
        if (y < inPoint.y - 1)
            height = std::min(height, inPoint.y - y);
    }
    return height;
}

// Adds what lies after the first point, as far as it strays from a straight line.
void simplify(std::span<const Vec2> inPoints, Outline& ioKept)
{
    // The Douglas-Peucker method: if no point strays from the chord by more than TOLERANCE, the
    // chord will do; otherwise the line is split at the farthest point and both parts are treated
    // alike.
    const Vec2 chord = inPoints.back() - inPoints.front();
    size_t farthest = 0;
    float distance = TOLERANCE;
    for (size_t i = 1; i + 1 < inPoints.size(); ++i) {
        const Vec2 offset = inPoints[i] - inPoints.front();
        // A closed outline begins and ends at the same place, so its chord has no direction; the
        // distance from the first point is used then.
        const float away = chord.Length() < 1 ? offset.Length() : std::abs(cross(unit(chord), offset));
        if (away > distance) {
            distance = away;
            farthest = i;
        }
    }
    if (farthest == 0)
        return ioKept.push_back(inPoints.back());
    // The halves share the farthest point. The first call adds it as its last, the second skips it
    // as its first, so it is kept once.
    simplify(inPoints.first(farthest + 1), ioKept);
    simplify(inPoints.subspan(farthest), ioKept);
}

}

Vec2 Turned(Vec2 inPoint, float inDegrees)
{
    // With y downwards, positive degrees turn clockwise on the page: (1, 0) by 90 becomes (0, 1),
    // from right to down.
    const float sine = std::sin(inDegrees * PI / 180), cosine = std::cos(inDegrees * PI / 180);
    return {inPoint.x * cosine - inPoint.y * sine, inPoint.x * sine + inPoint.y * cosine};
}

Outline Outlines::Curve(Knots inKnots)
{
    Outline outline;
    for (const Knot& point : follow(inKnots, true))
        outline.push_back(point.place);
    return outline;
}

Outline Outlines::Tube(Knots inKnots) { return around(follow(inKnots, false), true); }

Outline Outlines::Band(Knots inKnots) { return around(follow(inKnots, false), false); }

Outline Outlines::Stroke(Knots inKnots, float inWidth)
{
    // At part 1 the sine of the rounded PI can fall just below 0, and pow of a negative number
    // with such an exponent is not a number; hence the max.
    const auto radius = [=](float part) { return inWidth / 2 * std::pow(std::max(std::sin(part * PI), 0.f), 0.7f); };
    return around(follow(inKnots, radius), false);
}

Outline Outlines::Lock(Knots inKnots, float inWidth)
{
    // The round end shows at the root, where the radius is a quarter of the width; at the tip it
    // shrinks to a point.
    return around(follow(inKnots, [=](float part) { return inWidth / 2 * lockRadius(part); }), true);
}

Outline Outlines::Parting(Knots inKnots, float inWidth)
{
    const std::vector<Knot> points = follow(inKnots, [=](float part) { return inWidth / 2 * lockRadius(part); });
    const float side = inKnots.back().place.x < inKnots.front().place.x ? 1 : -1; // the inside of its bend
    std::vector<Knot> edge;
    // Starts a fifth of the way along and takes each third point of one edge as a knot, which
    // Stroke smooths again and gives its own radius.
    for (size_t i = points.size() / 5; i < points.size(); i += 3)
        edge.push_back({points[i].place + sideAt(points, i) * side});
    return Stroke(edge, 2.1f);
}

Outline Outlines::Crescent(Knots inKnots, float inWidth)
{
    constexpr float MOST = 0.13f; // of its length
    float length = 0;
    for (size_t i = 1; i < inKnots.size(); ++i)
        length += (inKnots[i].place - inKnots[i - 1].place).Length();
    // A short fold gets a narrower shadow: 100 pixels of length allow 13. The radius below is the
    // full width, not half, since just one side is moved.
    const float width = std::min(inWidth, length * MOST);
    const std::vector<Knot> points = follow(inKnots, [=](float part) { return width * std::sin(part * PI); });
    const float side = litSideOf(points);
    Outline outline;
    for (const Knot& point : points)
        outline.push_back(point.place);
    for (size_t i = points.size(); i-- > 0;)
        outline.push_back(points[i].place + sideAt(points, i) * side);
    return outline;
}

Outline Outlines::LockShade(Knots inKnots, float inWidth)
{
    constexpr float START = 0.22f, DEPTH = 0.66f; // of its length; of its radius
    const std::vector<Knot> points = follow(inKnots, [=](float part) { return inWidth / 2 * lockRadius(part); });
    const float side = -litSideOf(points);
    const size_t start = size_t(float(points.size()) * START);
    Outline outline;
    for (size_t i = start; i < points.size(); ++i)
        outline.push_back(points[i].place + sideAt(points, i) * side);
    // The way back lies on the same side, closer to the middle. At the start its factor is 1, so
    // both edges meet in a point; from 0.4 of the way on it stays at 0.34, and the shade covers
    // the outer 66 percent of the radius.
    for (size_t i = points.size(); i-- > start;) {
        const float part = float(i - start) / float(points.size() - start);
        outline.push_back(points[i].place + sideAt(points, i) * (side * (1 - DEPTH * std::min(1.f, part * 2.5f))));
    }
    return outline;
}

Outline Outlines::Hull(Knots inKnots)
{
    Outline points;
    for (const Knot& knot : inKnots) {
        for (float degrees = 0; degrees < 360; degrees += 15)
            points.push_back(knot.place + Turned({knot.radius, 0}, degrees));
    }
    // Cloth is never straight: a long edge swings out and in.
    const Outline hull = convexHull(std::move(points));
    Outline outline;
    for (size_t i = 0; i < hull.size(); ++i) {
        const Vec2 edge = hull[(i + 1) % hull.size()] - hull[i];
        // The hull runs down its right side and up its left, so the sign makes both sides mirror
        // each other: in above, out below. The sines are 0 at both ends, so corners stay in place,
        // and an edge of 100 pixels swings by little more than 2.
        const float swing = edge.Length() * 0.03f * (edge.y > 0 ? 1 : -1);
        for (int step = 0; step < STEPS; ++step) {
            const float part = float(step) / STEPS;
            outline.push_back(hull[i] + edge * part
                              - across(edge) * (swing * std::sin(part * 2 * PI) * std::sin(part * PI)));
        }
    }
    return outline;
}

Outline Outlines::Ragged(const Outline& inOutline, float inDepth)
{
    constexpr float TEARS[] = {0, 0.5f, 0.1f, 1, 0, 0.25f, -0.1f, 0.7f, 0.15f, 0.35f, 0, 0.9f, 0.2f, 0.45f};
    constexpr float TOOTH = 11, DEEPEST = 0.6f; // of the cloth above it
    Outline torn;
    size_t count = 0;
    for (size_t i = 0; i < inOutline.size(); ++i) {
        const Vec2 from = inOutline[i], edge = inOutline[(i + 1) % inOutline.size()] - from;
        // Expects a clockwise outline, where across faces outwards. A y of 0.45 or more means an
        // edge that faces down and lies within some 63 degrees of level; other edges just keep
        // their first point.
        if (across(edge).y < 0.45f) {
            torn.push_back(from);
            continue;
        }
        for (float done = 0; done < edge.Length(); done += 1) {
            const Vec2 point = from + unit(edge) * done;
            // The spacing is measured sideways from the last point set, even if that belongs to
            // the edge before.
            if (!torn.empty() && std::abs(point.x - torn.back().x) < TOOTH)
                continue;
            // The count runs on from edge to edge, so the pattern doesn't start anew at each. With
            // a depth of 20 the second tear goes up 10 pixels, and the seventh hangs 2 lower.
            // Where 10 pixels of cloth lie above, no tear exceeds 6.
            const float depth = inDepth * TEARS[count++ % std::size(TEARS)];
            torn.push_back(point - Vec2 {0, std::min(depth, DEEPEST * heightAt(point, inOutline))});
        }
    }
    return torn;
}

Outline Outlines::Tidy(Outline inOutline)
{
    // Twice the signed area, of which just the sign is used.
    float area = 0;
    for (size_t i = 0; i < inOutline.size(); ++i)
        area += cross(inOutline[i], inOutline[(i + 1) % inOutline.size()]);
    if (area < 0)
        std::ranges::reverse(inOutline);
    // Closes the ring so that simplify sees its last edge too. As simplify never adds the first
    // point it is given, the start is kept once, at the end. The outline needs at least one point.
    inOutline.push_back(inOutline.front());
    Outline kept;
    simplify(inOutline, kept);
    return kept;
}

float Outlines::Breadth(std::span<const Outline> inOutlines)
{
    float area = 0, edge = 0;
    for (const Outline& outline : inOutlines) {
        for (size_t i = 0; i < outline.size(); ++i) {
            const Vec2 next = outline[(i + 1) % outline.size()];
            // Areas are summed with their signs, so outlines should run the same way round, or
            // they cancel out. A ribbon of 100 by 10 gives 4 * 1000 / 220, about 18.
            area += cross(outline[i], next) / 2;
            edge += (next - outline[i]).Length();
        }
    }
    return 4 * std::abs(area) / std::max(edge, 1e-6f);
}

Engine::Rect Outlines::Bounds(std::span<const Outline> inOutlines)
{
    // Starts inside out, so that the first point sets both corners. Without points it stays so.
    Vec2 least {1e9f, 1e9f}, most = -least;
    for (const Outline& outline : inOutlines) {
        for (const Vec2 point : outline) {
            least = {std::min(least.x, point.x), std::min(least.y, point.y)};
            most = {std::max(most.x, point.x), std::max(most.y, point.y)};
        }
    }
    return Engine::Rect::Between(least, most);
}

}
