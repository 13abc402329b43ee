#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

struct Segment {
    Vec2 begin;
    Vec2 end;
};

// How far each point lies from the edge of a shape: half of the range on the edge, more inside, less outside.
// No library draws them: FreeType's own take 19 ms a character, these less than 0.1.
struct DistanceField {
    // The distance, in points of the field, at which the range ends.
    static constexpr int SPREAD = 8;

    int width = 0;
    int height = 0;
    std::vector<uint8_t> values; // rows from the bottom

    // Of the closed shape that the segments enclose. Any thread may call it.
    static DistanceField Make(std::span<const Segment> inOutline, int inWidth, int inHeight);
};

}
