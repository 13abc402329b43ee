#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Engine {
class Camera;
class StreetMap;
}

namespace Morvek {

// For maps that keep their view within the world.
namespace MapAreaConstraint {
struct Bounds {
    Vec3 Min;
    Vec3 Max;
    Vec3 Size() const { return Max - Min; }
};

bool IsInsideMapAreaByZoom(const Camera& inCamera, const StreetMap& inMap, float inNextZoom);
// The same place, or the nearest one at which nothing beyond a pole is seen.
LatLng GetLatLngInViewportLimit(const Camera& inCamera, const StreetMap& inMap, int inZoom, LatLng inTarget);
double GetLatitudeInViewportLimit(const Camera& inCamera, const StreetMap& inMap, int inZoom, double inLatitude);

bool IsIncludesBounds(const Bounds& inInner, const Bounds& inOuter); // seen from above
Bounds CalculateViewportBoundsOnMapPlane(const Camera& inCamera, float inMapHeight);
bool IsAcceptableZoomByCameraBounds(float inZoom, const Bounds& inBounds);
Bounds CalculateMapBounds(const StreetMap& inMap); // of all tiles that it shows
}

}
