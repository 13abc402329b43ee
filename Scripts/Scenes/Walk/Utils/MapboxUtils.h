#pragma once

#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

// Where the flat map ends and where it begins anew: the poles are cut off, the longitudes go round.
namespace MapboxUtils {
constexpr double LATITUDE_LIMIT = 85.0511;

double ClampLatitude(double inLatitude);
double ClampLongitude(double inLongitude);
double LoopLongitude(double inLongitude); // into -180 to 180
// Positive to the east. The opposite side of the earth is reached to the west.
double ShortestSignedDistanceLongitude(double inBase, double inTarget);
LatLng ShortestLerpGeo(LatLng inFrom, LatLng inTo, double inRatio);

// The same for metres on the flat map.
double ClampMercator(double inMetres);
double LoopMercator(double inMetres);
double ShortestSignedDistanceMercator(double inBase, double inTarget);
Vector2d ShortestLerpMercator(Vector2d inFrom, Vector2d inTo, double inRatio);
}

}
