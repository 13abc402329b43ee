/*
 * Compares what the camera sees on the map's plane with the extent of the world or of its tiles.
 * The view's four corners become an upright box, and the checks for zoom and latitude work on that
 * box. Nothing is stored, so each answer holds only for the present camera and map.
 */
#include "Scripts/Scenes/Walk/Map/MapAreaConstraint.h"

#include "Engine/Maps/StreetMap.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Scenes/Walk/Utils/TileUtils.h"

namespace Morvek {

namespace {

using MapAreaConstraint::Bounds;

// In units of the world: a tile is as large as the first just after its zoom begins, and never larger than the second.
constexpr double MIN_TILE_SIZE = 100;
constexpr double MAX_TILE_SIZE = 150;

// Needs at least one point, since the box starts from the first.
Bounds around(std::span<const Vec3> inPoints)
{
    Bounds bounds {inPoints.front(), inPoints.front()};
    for (const Vec3 point : inPoints) {
        bounds.Min = {std::min(bounds.Min.x, point.x), std::min(bounds.Min.y, point.y),
                      std::min(bounds.Min.z, point.z)};
        bounds.Max = {std::max(bounds.Max.x, point.x), std::max(bounds.Max.y, point.y),
                      std::max(bounds.Max.z, point.z)};
    }
    return bounds;
}

Bounds viewOf(const Camera& inCamera, const StreetMap& inMap)
{
    return MapAreaConstraint::CalculateViewportBoundsOnMapPlane(inCamera, inMap.GetTransform().Position().y);
}

}

bool MapAreaConstraint::IsInsideMapAreaByZoom(const Camera& inCamera, const StreetMap& inMap, float inNextZoom)
{
    return IsAcceptableZoomByCameraBounds(inNextZoom, viewOf(inCamera, inMap));
}

LatLng MapAreaConstraint::GetLatLngInViewportLimit(const Camera& inCamera, const StreetMap& inMap, int inZoom,
                                                   LatLng inTarget)
{
    return {GetLatitudeInViewportLimit(inCamera, inMap, inZoom, inTarget.Lat), inTarget.Lng};
}

double MapAreaConstraint::GetLatitudeInViewportLimit(const Camera& inCamera, const StreetMap& inMap, int inZoom,
                                                     double inLatitude)
{
    // Below zoom 1 the world is one tile, which also keeps the shift from getting a negative
    // number.
    const int count = inZoom < 1 ? 1 : 1 << inZoom;
    const double north = TileUtils::TileYToLat(0, inZoom);
    const double south = TileUtils::TileYToLat(count, inZoom);
    // Half the view's depth in degrees, with the span spread evenly over the tiles. At zoom 2 four
    // tiles of 150 units make 600, so a view 300 deep gives a quarter of the span.
    const double halfView = (north - south) / count / MAX_TILE_SIZE * viewOf(inCamera, inMap).Size().z / 2;
    // If the view is deeper than the world the two limits cross. This order still gives a defined
    // result then, which std::clamp would not.
    return inLatitude < south + halfView ? south + halfView : std::min(inLatitude, north - halfView);
}

bool MapAreaConstraint::IsIncludesBounds(const Bounds& inInner, const Bounds& inOuter)
{
    return inOuter.Min.x <= inInner.Min.x && inOuter.Min.z <= inInner.Min.z && inOuter.Max.x >= inInner.Max.x
        && inOuter.Max.z >= inInner.Max.z;
}

MapAreaConstraint::Bounds MapAreaConstraint::CalculateViewportBoundsOnMapPlane(const Camera& inCamera,
                                                                               float inMapHeight)
{
    // The camera's height above the plane serves as the distance to it, which fits a camera that
    // looks straight down. When it is turned the box is larger than the view.
    const float distance = inCamera.GetTransform().Position().y - inMapHeight;
    return around(std::array {inCamera.ViewportToWorld({0, 0}, distance), inCamera.ViewportToWorld({0, 1}, distance),
                              inCamera.ViewportToWorld({1, 1}, distance), inCamera.ViewportToWorld({1, 0}, distance)});
}

bool MapAreaConstraint::IsAcceptableZoomByCameraBounds(float inZoom, const Bounds& inBounds)
{
    // Only whole zooms add tiles: 3.7 counts as 3, so the limit is 8 tiles of 100 units, 800.
    const double limit = std::exp2(std::floor(inZoom)) * MIN_TILE_SIZE;
    return inBounds.Size().x < limit && inBounds.Size().y < limit;
}

MapAreaConstraint::Bounds MapAreaConstraint::CalculateMapBounds(const StreetMap& inMap)
{
    std::vector<Vec3> corners;
    // Half a tile's edge in the map's own units. One zoom above the initial one the edge is half
    // of InitialTileSize, and this is a quarter of it.
    const float half = float(inMap.InitialTileSize() * std::exp2(inMap.InitialZoom() - inMap.AbsoluteZoom()) / 2);
    for (const MapTile& tile : inMap.Tiles()) {
        for (const float side : {-half, half})
            corners.push_back(inMap.GetTransform().PointToWorld(tile.localPosition + Vec3(side, 0, side)));
    }
    return corners.empty() ? Bounds() : around(corners);
}

}
