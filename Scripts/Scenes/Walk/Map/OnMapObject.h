/*
 * Declares the base of what stands on the map: one place, one size in metres and one visible
 * state, shared by what derives from it. The map's updates run through private methods, and
 * derived classes join in by overriding the protected hooks. The two hooks that tell of changes do
 * nothing here, while checkVisible() and isOnTile() decide what is shown.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Maps/Mercator.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class StreetMap;
}

namespace Morvek {

class AbstractInOutObject;

// Something that stands at a place on the map, and stays as many metres large at every zoom.
class OnMapObject : public Component {
    COMPONENT(OnMapObject, Component)
public:
    static constexpr float ZOOM_MIN = 0;
    static constexpr float ZOOM_MAX = 22;

    // Null until a map is set.
    StreetMap* Map() const { return m_map.Get(); }
    void SetMap(Ref<StreetMap> inMap);
    Vector2d GeoPosition() const;
    void SetGeoPosition(Vector2d inLatLng);
    double MeterSize() const { return m_meterSize; }
    void SetMeterSize(double inMetres);
    float RotationAngle() const; // in degrees
    void SetRotationAngle(float inDegrees);
    void LookAtGeo(Vector2d inLatLng) { LookAtMercator(Mercator::ToMetres(inLatLng)); }
    void LookAtMercator(Vector2d inMetres);

    // Outside these zooms it is hidden, and where no tile is shown too if that is wanted.
    void SetVisibleZoomRange(float inMin, float inMax);
    void SetInvisibleOutOfTile(bool inIsInvisible);
    bool IsVisible() const { return m_isVisible; }
    // What shows and hides with it.
    void SetVisibleRootGO(Ref<GameObject> inRoot);
    void SetInOutObject(Ref<AbstractInOutObject> inObject);

protected:
    void awake() override;
    void start() override;
    // Ends the subscription, so that no extent change calls into a destroyed object.
    void onDestroy() override { detach(); }

    virtual void onTransformUpdated() { }
    // The order matters: isInZoomRange() is false without a map, so isOnTile(), which reads the
    // map unchecked, is not reached then.
    virtual bool checkVisible() { return isInZoomRange() && (!m_invisibleOutOfTile || isOnTile()); }
    virtual void onVisibleChanged(bool inIsVisible) { }

    bool isInZoomRange() const;
    virtual bool isOnTile() const;
    void updateVisible(bool inIsForced = false);

private:
    void attach();
    void detach();
    void onMapUpdated();
    void place();
    float scaleOnMap() const;

    OptionalRef<StreetMap> m_map;
    std::string m_latitudeLongitude; // "35.68,139.76"
    double m_meterSize = 100;
    OptionalRef<GameObject> m_visibleRootGO;
    OptionalRef<AbstractInOutObject> m_inOutObject;
    float m_visibleZoomRangeMin = ZOOM_MIN;
    float m_visibleZoomRangeMax = ZOOM_MAX;
    bool m_invisibleOutOfTile = false;

    // Filled by GeoPosition() on the first read, hence mutable; once set, it is used in place of
    // the text.
    mutable std::optional<Vector2d> m_geoPosition;
    bool m_isInitialized = false;
    Subscription m_extentChanged;
    bool m_isVisible = false;
};

}
