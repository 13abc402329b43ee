#pragma once

#include "Engine/Maps/AbstractTileProvider.h"

namespace Engine {

class TileLayer;

// A square of the map that is shown.
struct MapTile {
    UnwrappedTileId id;
    RectD rect;         // in metres
    Vec3 localPosition; // of its middle, below the map
};

// A street map that lies flat in the world, north along its z axis. Its own object is the tiles' parent, and grows and
// shrinks between two whole zooms; the map's centre always lies at its place.
class StreetMap : public Component {
    COMPONENT(StreetMap, Component)
public:
    // Both as latitude and longitude.
    void Initialize(Vector2d inCenter, int inZoom);
    virtual void UpdateMap(Vector2d inCenter, float inZoom);

    Vector2d CenterLatitudeLongitude() const { return m_center; }
    Vector2d CenterMercator() const { return m_centerMercator; }
    float Zoom() const { return m_zoom; }
    int AbsoluteZoom() const { return int(std::floor(m_zoom)); }
    int InitialZoom() const { return m_initialZoom; }
    float InitialTileSize() const { return m_initialTileSize; } // at the initial zoom, in units of the world
    // For each metre of the flat earth, below the map's own object, which the zoom doesn't change.
    double LocalUnitsPerMetre() const;

    Vec3 GeoToWorldPosition(Vector2d inLatLng) const;
    Vector2d WorldToGeoPosition(Vec3 inPosition) const;

    AbstractTileProvider& TileProvider() const { return *m_tileProvider; }
    const std::vector<MapTile>& Tiles() const { return m_tiles; }
    TileLayer& Imagery() const;

    bool IsInitialized() const { return m_isInitialized; }
    const Observable<Unit>& OnInitialized() const { return m_onInitialized; }
    const Observable<Unit>& OnUpdated() const { return m_onUpdated; }

protected:
    void setZoom(float inZoom) { m_zoom = inZoom; }
    void setCenter(Vector2d inLatLng);
    // After the two: puts everything into its place and tells of it.
    void refresh();

private:
    friend class AbstractTileProvider;
    void placeTiles();

    float m_initialTileSize = 100;
    Ref<AbstractTileProvider> m_tileProvider;
    Ref<TileLayer> m_imagery;

    bool m_isInitialized = false;
    Vector2d m_center;
    Vector2d m_centerMercator;
    float m_zoom = 0;
    int m_initialZoom = 0;
    std::vector<MapTile> m_tiles;
    Subject<> m_onInitialized;
    Subject<> m_onUpdated;
};

}
