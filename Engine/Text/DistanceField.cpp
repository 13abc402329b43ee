/*
 * Turns an outline of straight segments into a field of bytes that tell the distance to the edge.
 * Each segment lowers the squared distances near it and marks the rows it crosses; one pass over
 * the points then sums the marks from the left to tell inside from outside and joins both into a
 * value. It works on local data alone.
 */
#include "Engine/Text/DistanceField.h"

namespace Engine {

namespace {

constexpr float REACH = DistanceField::SPREAD;

// Lowers the squared distances around a segment; beyond the reach they don't matter.
void measure(const Segment& inSegment, int inWidth, int inHeight, std::vector<float>& ioSquares)
{
    const auto [a, b] = inSegment;
    const Vec2 along = b - a;
    const float square = along.x * along.x + along.y * along.y;
    if (square == 0)
        return;
    // The dot product with this gives the place along the segment, from 0 to 1. From (0, 0) to (4,
    // 0), a point at dx = 6 gives 1.5, is held to 1 and so is measured from the end, 2 away.
    const Vec2 step = along / square;
    const int left = std::max(int(std::min(a.x, b.x) - REACH), 0);
    const int right = std::min(int(std::max(a.x, b.x) + REACH) + 1, inWidth);
    const int bottom = std::max(int(std::min(a.y, b.y) - REACH), 0);
    const int top = std::min(int(std::max(a.y, b.y) + REACH) + 1, inHeight);
    for (int y = bottom; y < top; ++y) {
        float* row = &ioSquares[size_t(y) * size_t(inWidth)];
        const float dy = float(y) + 0.5f - a.y;
        for (int x = left; x < right; ++x) {
            const float dx = float(x) + 0.5f - a.x;
            const float part = std::min(std::max(dx * step.x + dy * step.y, 0.f), 1.f);
            const float ox = dx - part * along.x, oy = dy - part * along.y;
            row[x] = std::min(row[x], ox * ox + oy * oy);
        }
    }
}

// Where the outline crosses a row's middle, what lies to the right of it changes between inside and outside.
void cross(const Segment& inSegment, int inWidth, int inHeight, std::vector<int8_t>& ioTurns)
{
    const auto [a, b] = inSegment;
    const bool isRising = a.y < b.y;
    const Vec2 low = isRising ? a : b, high = isRising ? b : a;
    // A row counts when its middle lies at or above the low end and below the high one: a corner
    // shared by two segments counts once, and a level segment gives no rows and no division by
    // zero.
    const int begin = std::max(int(std::ceil(low.y - 0.5f)), 0);
    const int end = std::min(int(std::ceil(high.y - 0.5f)), inHeight);
    for (int y = begin; y < end; ++y) {
        const float x = low.x + (high.x - low.x) * (float(y) + 0.5f - low.y) / (high.y - low.y);
        // Column inWidth, one past the field, takes crossings to the right of it.
        const int column = std::clamp(int(std::ceil(x - 0.5f)), 0, inWidth);
        ioTurns[size_t(y) * size_t(inWidth + 1) + size_t(column)] += isRising ? 1 : -1;
    }
}

}

DistanceField DistanceField::Make(std::span<const Segment> inOutline, int inWidth, int inHeight)
{
    std::vector<float> squares(size_t(inWidth) * inHeight, REACH * REACH);
    std::vector<int8_t> turns(size_t(inWidth + 1) * inHeight);
    for (const Segment& segment : inOutline) {
        measure(segment, inWidth, inHeight, squares);
        cross(segment, inWidth, inHeight, turns);
    }

    DistanceField field {inWidth, inHeight, std::vector<uint8_t>(squares.size())};
    for (size_t y = 0; y < size_t(inHeight); ++y) {
        int winding = 0;
        for (size_t x = 0; x < size_t(inWidth); ++x) {
            winding += turns[y * size_t(inWidth + 1) + x];
            const float distance = std::sqrt(squares[y * size_t(inWidth) + x]) / REACH;
            // Squares start at REACH * REACH, so the distance is at most 1 and the value fits a
            // byte: 4 points from the edge give 191 inside and 63 outside.
            field.values[y * size_t(inWidth) + x] = uint8_t(127.5f + (winding ? 127.5f : -127.5f) * distance);
        }
    }
    return field;
}

}
