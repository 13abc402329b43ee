#pragma once

#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

// Distances and ways on the ball of the earth.
namespace GeoUtils {
constexpr double EARTH_RADIUS = 6378137; // metres

double CalcDistance(LatLng inFrom, LatLng inTo); // metres
// The point at that part of the shortest way. Beyond 0 and 1 the way goes on.
LatLng Interpolate(LatLng inFrom, LatLng inTo, float inRatio);
LatLng OffsetPositionByMeter(LatLng inPosition, Vec2 inMetres); // x to the north, y to the east
}

}
