#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Engine {
class Camera;
class RectTransform;
class StreetMap;
}

namespace Morvek {

// From the map to the interface above it, and how much of the map to show.
namespace MapCalculation {
// Where a place of the world stands on an interface rectangle, in that rectangle's coordinates.
Vec2 ToRectTransformPositionCaseScreenSpaceCamera(const Camera& inMapCamera, const RectTransform& inCanvas,
                                                  Vec3 inPosition);

struct View {
    double Zoom;
    LatLng Center;
};
// The view that shows all points within a circle in the middle. The zoom may be infinite, for one point alone.
View CalculatePoiIncludeLocationByCircleArea(const StreetMap& inMap, const Camera& inCamera,
                                             std::span<const LatLng> inPoints, float inCircleScale);
View CalculatePoiIncludeLocationByCircleArea(const StreetMap& inMap, const Camera& inCamera, LatLng inCenter,
                                             std::span<const LatLng> inPoints, float inCircleScale);

// Of the largest circle that the camera sees on the map.
float CalculateViewportRadiusOnMapPlane(const Camera& inCamera, float inMapHeight);
// The largest zoom at which none of the points is farther from the centre. Without one: the present zoom.
double CalculateZoomInCircle(LatLng inCenter, std::span<const LatLng> inPoints, double inUnit, double inRadius,
                             double inCurrentZoom);
}

}
