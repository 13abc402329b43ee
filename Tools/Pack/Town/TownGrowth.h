#pragma once

#include "Tools/Pack/Town/TownText.h"

namespace Pack {

struct House {
    Engine::Vec2 middle;
    Engine::Vec2 size; // along its lane, and away from it
    float turned;      // in degrees, counter-clockwise
};

// What grows by itself on a town's plan: lanes in its quarters, and houses along them. The same plan always grows
// alike.
struct TownGrowth {
    std::vector<std::vector<Engine::Vec2>> lanes;
    std::vector<House> houses;

    static constexpr float LANE_WIDTH = 5;
    static constexpr float LANDMARK_WIDTH = 46; // of the place around it
    explicit TownGrowth(const TownText& inTown);
};

// The soft curve through the points; an outline comes back to where it began.
std::vector<Engine::Vec2> SoftCurve(const std::vector<Engine::Vec2>& inPoints, bool inIsClosed);
inline bool IsOutline(TownText::Kind inKind)
{
    using Kind = TownText::Kind;
    return inKind == Kind::PARK || inKind == Kind::POND || inKind == Kind::CASTLE;
}

}
