/*
 * Moves and zooms the street map and converts between places on the earth, metres of the flat map
 * and positions in the scene. UpdateMap corrects the wished-for centre before it is set: the
 * latitude is held so that the camera stays within the world's rows, the longitude is brought
 * round the globe. The conversions measure from the present centre or from the centre of a tile,
 * so their results hold until the map moves again. As the world repeats to the west and east, one
 * place can have several positions, and callers choose the copy they need.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"

#include "Engine/Maps/TileLayer.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Scenes/Walk/Utils/MapboxUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MapboxAccess.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MorvekRangeTileProvider.h"
#include "Scripts/Scenes/Walk/WalkMapbox/MorvekRaster.h"

namespace Morvek {

VIEW(WalkMap, m_mapCamera)

void WalkMap::awake()
{
    // The tiles are fetched through MapboxAccess, so a map that comes up too early stops here and
    // not at its first tile.
    if (!MapboxAccess::IsConfigured())
        throw std::logic_error("MapboxAccess needs its configuration before there can be a map");
    Imagery().SetFetcher(MorvekRaster::FetchData);
}

Camera& WalkMap::MapCamera() const { return *m_mapCamera; }

void WalkMap::UpdateMap(Vector2d inCenter, float inZoom)
{
    // A smaller difference counts as no zoom at all, and the map keeps the zoom it has.
    constexpr float SAME_ZOOM = 1e-5f;
    if (std::abs(Zoom() - inZoom) > SAME_ZOOM)
        setZoom(inZoom);
    setCenter(correctCenterLatLon(inCenter, inZoom));
    refresh();
}

Vector2d WalkMap::correctCenterLatLon(Vector2d inCenter, float inZoom) const
{
    // x is the latitude and y the longitude. A longitude of 190 becomes fmod(370, 360) - 180 =
    // -170.
    const Vector2d center {MapboxUtils::ClampLatitude(inCenter.x), std::fmod(inCenter.y + 180, 360) - 180};
    // Just this provider tells how many rows it shows to the north and south. With another one the
    // clamped latitude stands as it is.
    const auto* const range = dynamic_cast<const MorvekRangeTileProvider*>(&TileProvider());
    const Vector2d metres = Mercator::ToMetres(center);
    const double latitude =
        range ? Mercator::ToLatLng({metres.x, keepInRows(metres, inZoom, range->North(), range->South())}).x : center.x;
    return {latitude, MapboxUtils::LoopLongitude(center.y)};
}

// How far north the centre may stand, so that the camera sees nothing beyond the rows that are shown.
double WalkMap::keepInRows(Vector2d inCenterMetres, float inZoom, int inNorthRows, int inSouthRows) const
{
    // Tiles exist for whole zooms: 15.5 uses the rows of zoom 15, which are numbered 0 to 32767
    // from north to south.
    const int zoom = int(std::floor(inZoom));
    const UnwrappedTileId middle = UnwrappedTileId::Containing(Mercator::ToLatLng(inCenterMetres), zoom);
    const int last = (1 << zoom) - 1;
    const UnwrappedTileId first {zoom, middle.x, std::max(middle.y - inNorthRows, 0)};
    const UnwrappedTileId final {zoom, middle.x, std::min(middle.y + inSouthRows, last)};
    const double rowsNorth = first.Bounds().min.y;
    const double rowsSouth = final.Bounds().max.y;

    // The root grows with the zoom, and isn't turned.
    const auto [lowest, highest] = GetCameraViewportAABB();
    // One zoom step doubles the scale, so the same view then covers half as many metres.
    const double scale = std::exp2(inZoom - float(InitialZoom())) * LocalUnitsPerMetre();
    const double rootZ = GetTransform().LocalPosition().z;
    // The view's edges are measured from the root and laid around the wished-for centre, not the
    // present one.
    const double viewNorth = (highest.z - rootZ) / scale + inCenterMetres.y;
    const double viewSouth = (lowest.z - rootZ) / scale + inCenterMetres.y;
    const double halfView = (viewNorth - viewSouth) / 2;
    // The view is taller than the rows, so no centre could fill it. Zero metres is the equator.
    if (rowsNorth - rowsSouth < viewNorth - viewSouth)
        return 0;
    // Held back at the world's first row alone; elsewhere further rows can follow when the map
    // moves. With the rows ending at 100 and a view from 60 to 120, the centre goes to 100 - 30 =
    // 70, and the view then ends at 100.
    if (viewNorth > rowsNorth && first.y == 0)
        return rowsNorth - halfView;
    if (viewSouth < rowsSouth && final.y == last)
        return rowsSouth + halfView;
    return inCenterMetres.y;
}

std::pair<Vec3, Vec3> WalkMap::GetCameraViewportAABB() const
{
    // The corners are taken as far from the camera as the map's root is.
    const float distance = (GetTransform().Position() - m_mapCamera->GetTransform().Position()).Length();
    std::pair<Vec3, Vec3> box;
    bool isFirst = true;
    for (const Vec2 corner : {Vec2 {0, 0}, Vec2 {1, 0}, Vec2 {1, 1}, Vec2 {0, 1}}) {
        const Vec3 point = m_mapCamera->ViewportToWorld(corner, distance);
        // The first corner starts the box. Starting from zeros would draw the scene's origin into
        // it.
        if (std::exchange(isFirst, false))
            box = {point, point};
        box.first = {std::min(box.first.x, point.x), std::min(box.first.y, point.y), std::min(box.first.z, point.z)};
        box.second = {std::max(box.second.x, point.x), std::max(box.second.y, point.y),
                      std::max(box.second.z, point.z)};
    }
    return box;
}

Vec3 WalkMap::MercatorToMapLocalPositionXZ(Vector2d inMetres) const
{
    const Vector2d units = (inMetres - CenterMercator()) * LocalUnitsPerMetre();
    return {float(units.x), 0, float(units.y)};
}

Vector2d WalkMap::MapLocalPositionToMercator(Vec3 inPosition) const
{
    return Vector2d {inPosition.x, inPosition.z} / LocalUnitsPerMetre() + CenterMercator();
}

std::vector<Vec3> WalkMap::GeoToWorldPositionsXZOnTile(Vector2d inLatLng) const
{
    const Vector2d metres = Mercator::ToMetres(inLatLng);
    std::vector<Vec3> positions;
    // Empty when no tile holds the place. A place on the edge between two tiles is found on one of
    // them, as ContainsFixed gives a shared edge to a single side.
    for (const MapTile& tile : Tiles()) {
        if (!ContainsFixed(tile.rect, metres))
            continue;
        const Vector2d units = (metres - tile.rect.Centre()) * LocalUnitsPerMetre();
        positions.push_back(GetTransform().PointToWorld(tile.localPosition + Vec3(float(units.x), 0, float(units.y))));
    }
    return positions;
}

WalkMap::WestEastCenter WalkMap::GeoToWECLocalPositionsXZ(Vector2d inTarget, Vector2d inCenter) const
{
    // The width of the whole world in units, which is the distance from one copy of a place to the
    // next.
    const Vec3 world(float(2 * Mercator::HALF_WIDTH * LocalUnitsPerMetre()), 0, 0);
    const Vec3 center = MercatorToMapLocalPositionXZ(Mercator::ToMetres(inCenter));
    const Vec3 target = MercatorToMapLocalPositionXZ(Mercator::ToMetres(inTarget));
    // The target itself is one of the two copies, and the other lies a world further on. For a
    // target at longitude 170 and a centre at -170 the target is the eastern copy and the western
    // one lies at -190, just 20 degrees from the centre. A target level with the centre counts as
    // the eastern copy.
    if (center.x > target.x)
        return {target, target + world, center};
    return {target - world, target, center};
}

WalkMap::WestEastCenter WalkMap::GeoToWECWorldPositionsXZ(Vector2d inTarget, Vector2d inCenter) const
{
    WestEastCenter positions = GeoToWECLocalPositionsXZ(inTarget, inCenter);
    for (Vec3& position : positions)
        position = GetTransform().PointToWorld(position);
    return positions;
}

Vec3 WalkMap::GetCenterNearest(const WestEastCenter& inPositions)
{
    const auto& [west, east, center] = inPositions;
    // Of two copies equally far away the western one wins.
    return (west - center).Length() <= (east - center).Length() ? west : east;
}

bool ContainsFixed(const RectD& inRect, Vector2d inPoint)
{
    // The edges may run downwards, as northern ones come first in a tile's bounds. Either way the
    // smaller value is inside and the larger one outside: 10 to 0 holds 0 but not 10. Edges that
    // are equal hold nothing.
    const auto isBetween = [](double from, double to, double value) {
        return to >= from ? from <= value && value < to : to <= value && value < from;
    };
    return isBetween(inRect.min.x, inRect.max.x, inPoint.x) && isBetween(inRect.min.y, inRect.max.y, inPoint.y);
}

}
