#pragma once

#include "Engine/Maps/StreetMap.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
}

namespace Morvek {

// The street map of the walk. Its camera never looks beyond the world's top and bottom.
class WalkMap final : public StreetMap {
    COMPONENT(WalkMap, StreetMap)
public:
    Camera& MapCamera() const;

    // The one way to move, zoom or refresh the map.
    void UpdateMap(Vector2d inCenter, float inZoom) override;
    std::pair<Vec3, Vec3> GetCameraViewportAABB() const; // the lowest and the highest corner in the world

    // Below the map's own object: metres on the flat earth to units and back.
    Vec3 MercatorToMapLocalPositionXZ(Vector2d inMetres) const;
    Vector2d MapLocalPositionToMercator(Vec3 inPosition) const;

    // On every tile that shows the place: on a small map it may be there several times.
    std::vector<Vec3> GeoToWorldPositionsXZOnTile(Vector2d inLatLng) const;
    // The copy of the target to the west of the centre, the one to the east, and the centre.
    using WestEastCenter = std::array<Vec3, 3>;
    WestEastCenter GeoToWECLocalPositionsXZ(Vector2d inTarget, Vector2d inCenter) const;
    WestEastCenter GeoToWECWorldPositionsXZ(Vector2d inTarget, Vector2d inCenter) const;
    static Vec3 GetCenterNearest(const WestEastCenter& inPositions);

protected:
    void awake() override;

private:
    Vector2d correctCenterLatLon(Vector2d inCenter, float inZoom) const;
    double keepInRows(Vector2d inCenterMetres, float inZoom, int inNorthRows, int inSouthRows) const;

    Ref<Camera> m_mapCamera;
};

// Whether the rectangle holds the point. The first edges belong to it, the second ones to its neighbours.
bool ContainsFixed(const RectD& inRect, Vector2d inPoint);

}
