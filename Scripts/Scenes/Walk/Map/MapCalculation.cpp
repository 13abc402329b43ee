/*
 * Finds the centre and zoom at which a set of places fits into the circle that the camera sees,
 * and turns world positions into interface positions. The circle comes from the camera's view at
 * the map's height, and the farthest place decides the zoom. The present zoom is used only when no
 * place yields one.
 */
#include "Scripts/Scenes/Walk/Map/MapCalculation.h"

#include "Engine/Maps/StreetMap.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Canvas.h"

namespace Morvek {

namespace {

constexpr double TILE_SIZE = 100; // in units of the world
constexpr double DEGREE = 0.017453292;
constexpr double FULL_TURN = 6.2831855;
constexpr double LATITUDE_SPAN = 2.9688447; // from the map's lower to its upper edge, in radians

// The middle between the outermost points, not their mean: latitudes 10, 11 and 20 give 15,
// however many points crowd at one end.
LatLng centerOf(std::span<const LatLng> inPoints)
{
    if (inPoints.empty())
        throw std::invalid_argument("There is no centre of no points");
    const auto [south, north] = std::ranges::minmax(inPoints, {}, &LatLng::Lat);
    const auto [west, east] = std::ranges::minmax(inPoints, {}, &LatLng::Lng);
    return {(south.Lat + north.Lat) / 2, (west.Lng + east.Lng) / 2};
}

}

Vec2 MapCalculation::ToRectTransformPositionCaseScreenSpaceCamera(const Camera& inMapCamera,
                                                                  const RectTransform& inCanvas, Vec3 inPosition)
{
    return Canvas::PointIn(inCanvas, inMapCamera.WorldToScreen(inPosition).XY());
}

// The shorter side counts, so that the circle fits both an upright and a wide screen.
float MapCalculation::CalculateViewportRadiusOnMapPlane(const Camera& inCamera, float inMapHeight)
{
    const Vec2 view = inCamera.ViewSize(inCamera.GetTransform().Position().y - inMapHeight);
    return std::min(view.x, view.y) / 2;
}

double MapCalculation::CalculateZoomInCircle(LatLng inCenter, std::span<const LatLng> inPoints, double inUnit,
                                             double inRadius, double inCurrentZoom)
{
    const double cosine = std::cos(inCenter.Lat * DEGREE);
    std::optional<double> smallest;
    for (const LatLng point : inPoints) {
        // As parts of the world.
        const double north = (point.Lat - inCenter.Lat) * DEGREE / LATITUDE_SPAN;
        const double east = (point.Lng - inCenter.Lng) * DEGREE / (cosine * FULL_TURN);
        // At a zoom z the world is 2^z units wide, so a part d of it covers d * 2^z * inUnit, and
        // this solves for the z at which that equals the radius. With a radius of 400, a unit of
        // 100 and a part of 1/16 it is log2(64) = 6. A point in the centre itself has the distance
        // 0 and gives infinity, which any other point's zoom undercuts.
        const double zoom = std::log2(inRadius / inUnit / std::hypot(north, east));
        if (zoom >= 0)
            smallest = std::min(smallest.value_or(zoom), zoom);
    }
    return smallest.value_or(inCurrentZoom);
}

MapCalculation::View MapCalculation::CalculatePoiIncludeLocationByCircleArea(const StreetMap& inMap,
                                                                             const Camera& inCamera,
                                                                             std::span<const LatLng> inPoints,
                                                                             float inCircleScale)
{
    return CalculatePoiIncludeLocationByCircleArea(inMap, inCamera, centerOf(inPoints), inPoints, inCircleScale);
}

MapCalculation::View MapCalculation::CalculatePoiIncludeLocationByCircleArea(const StreetMap& inMap,
                                                                             const Camera& inCamera, LatLng inCenter,
                                                                             std::span<const LatLng> inPoints,
                                                                             float inCircleScale)
{
    const float radius = CalculateViewportRadiusOnMapPlane(inCamera, inMap.GetTransform().Position().y);
    // A scale below 1 shrinks the circle and so leaves a margin around the points.
    return {CalculateZoomInCircle(inCenter, inPoints, TILE_SIZE, radius * inCircleScale, inMap.Zoom()), inCenter};
}

}
