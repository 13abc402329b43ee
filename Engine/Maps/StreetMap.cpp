/*
 * Keeps a map's centre and zoom and lays out its tiles around that centre. Initialize and
 * UpdateMap store both, then refresh scales the transform and has the provider update its extent.
 * A provider hands its tiles to showTiles, which has the map place them and pass them to the
 * imagery.
 */
#include "Engine/Maps/StreetMap.h"

#include "Engine/Maps/TileLayer.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(AbstractTileProvider)
VIEW(StreetMap, m_initialTileSize, m_tileProvider, m_imagery)

void AbstractTileProvider::Initialize(StreetMap& inMap)
{
    m_map = &inMap;
    onInitialized();
}

void AbstractTileProvider::showTiles(std::set<UnwrappedTileId> inTiles)
{
    m_activeTiles = std::move(inTiles);
    m_map->placeTiles();
    // Sent last, so that listeners find the new tiles already placed.
    m_extentChanged.Send();
}

TileLayer& StreetMap::Imagery() const { return *m_imagery; }

void StreetMap::Initialize(Vector2d inCenter, int inZoom)
{
    m_initialZoom = inZoom;
    setZoom(float(inZoom));
    setCenter(inCenter);
    // Must come before refresh, which calls on the provider, and showTiles needs its m_map.
    m_tileProvider->Initialize(*this);
    m_isInitialized = true;
    refresh();
    m_onInitialized.Send();
}

void StreetMap::UpdateMap(Vector2d inCenter, float inZoom)
{
    setZoom(inZoom);
    setCenter(inCenter);
    refresh();
}

void StreetMap::setCenter(Vector2d inLatLng)
{
    m_center = inLatLng;
    m_centerMercator = Mercator::ToMetres(inLatLng);
}

void StreetMap::refresh()
{
    // Zooming scales the whole map, while local units stay those of the initial zoom: one level
    // further in doubles the scale.
    GetTransform().SetLocalScale(Vec3::ONE * std::exp2(m_zoom - float(m_initialZoom)));
    m_tileProvider->UpdateTileExtent();
    m_onUpdated.Send();
}

void StreetMap::placeTiles()
{
    m_tiles.clear();
    for (const UnwrappedTileId& id : m_tileProvider->ActiveTiles()) {
        const RectD rect = id.Bounds();
        const Vector2d fromCenter = (rect.Centre() - m_centerMercator) * LocalUnitsPerMetre();
        m_tiles.push_back({id, rect, {float(fromCenter.x), 0, float(fromCenter.y)}});
    }
    // Two levels above the initial zoom, a tile is a quarter as wide in local units.
    m_imagery->Show(m_tiles, m_initialTileSize * std::exp2(float(m_initialZoom - AbsoluteZoom())));
}

double StreetMap::LocalUnitsPerMetre() const
{
    // At the initial zoom one tile spans m_initialTileSize units, whatever the current zoom is.
    return m_initialTileSize * std::exp2(m_initialZoom) / (2 * Mercator::HALF_WIDTH);
}

Vec3 StreetMap::GeoToWorldPosition(Vector2d inLatLng) const
{
    const Vector2d fromCenter = (Mercator::ToMetres(inLatLng) - m_centerMercator) * LocalUnitsPerMetre();
    return GetTransform().PointToWorld({float(fromCenter.x), 0, float(fromCenter.y)});
}

Vector2d StreetMap::WorldToGeoPosition(Vec3 inPosition) const
{
    const Vec3 local = GetTransform().PointFromWorld(inPosition);
    return Mercator::ToLatLng(m_centerMercator + Vector2d {local.x, local.z} / LocalUnitsPerMetre());
}

}
