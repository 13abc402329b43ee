/*
 * Keeps an object at its latitude and longitude on a StreetMap, and shows or hides it as the map
 * changes. attach() subscribes to the tile extent, and each change runs onMapUpdated(), which
 * places the object, lets the derived class adjust it and then tests its visibility.
 * SetGeoPosition() and SetMeterSize() store their value and run the same path, which does nothing
 * until a map is attached and initialised. Both awake() and SetMap() attach, and m_isInitialized
 * keeps them from subscribing twice.
 */
#include "Scripts/Scenes/Walk/Map/OnMapObject.h"

#include "Engine/Maps/StreetMap.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Scenes/Walk/Map/InOutObject.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"

namespace Morvek {

VIEW(OnMapObject, m_map, m_latitudeLongitude, m_meterSize, m_visibleRootGO, m_inOutObject, m_visibleZoomRangeMin,
     m_visibleZoomRangeMax, m_invisibleOutOfTile)

void OnMapObject::awake() { attach(); }

void OnMapObject::start()
{
    if (m_isInitialized)
        onMapUpdated();
}

void OnMapObject::SetMap(Ref<StreetMap> inMap)
{
    // Ends the old subscription and clears m_isInitialized, without which attach() would return
    // early and the new map would go unheard.
    detach();
    m_map = inMap;
    if (!m_map)
        return;
    attach();
    // An inactive object is left for start() or a later extent change to place.
    if (GetGameObject().IsActive())
        onMapUpdated();
}

void OnMapObject::attach()
{
    if (!m_map || m_isInitialized)
        return;
    m_extentChanged = answer(m_map->TileProvider().ExtentChanged(), &OnMapObject::onMapUpdated);
    m_isInitialized = true;
    // Forced, so that the root and the in-out object get the starting state even when it equals
    // the initial false.
    updateVisible(true);
}

void OnMapObject::detach()
{
    m_extentChanged.End();
    m_isInitialized = false;
}

Vector2d OnMapObject::GeoPosition() const
{
    // Parsed once from the text and then cached; a missing or unreadable part counts as 0, so
    // "35.68" gives {35.68, 0}.
    if (!m_geoPosition) {
        const std::vector<std::string_view> parts = Strings::Split(m_latitudeLongitude, ',');
        const auto read = [&](size_t part) {
            return part < parts.size() ? std::strtod(std::string(parts[part]).c_str(), nullptr) : 0;
        };
        m_geoPosition = {read(0), read(1)};
    }
    return *m_geoPosition;
}

void OnMapObject::SetGeoPosition(Vector2d inLatLng)
{
    if (m_geoPosition == inLatLng)
        return;
    m_geoPosition = inLatLng;
    m_latitudeLongitude = Format("{},{}", inLatLng.x, inLatLng.y);
    onMapUpdated();
}

void OnMapObject::SetMeterSize(double inMetres)
{
    m_meterSize = inMetres;
    onMapUpdated();
}

float OnMapObject::RotationAngle() const { return GetTransform().LocalAngles().y; }

void OnMapObject::SetRotationAngle(float inDegrees)
{
    const Vec3 angles = GetTransform().LocalAngles();
    GetTransform().SetLocalAngles({angles.x, inDegrees, angles.z});
}

void OnMapObject::LookAtMercator(Vector2d inMetres)
{
    const Vector2d way = inMetres - Mercator::ToMetres(GeoPosition());
    // The angle counts from the y axis towards x: a way of (1, 0) gives 90 and (0, 1) gives 0.
    // With no way at all the old angles stay.
    if (way.Length() > 0)
        GetTransform().SetLocalAngles({0, float(std::atan2(way.x, way.y) * 180 / std::numbers::pi), 0});
}

void OnMapObject::onMapUpdated()
{
    if (!m_isInitialized || !m_map->IsInitialized())
        return;
    // place() writes the full scale anew, so onTransformUpdated() has to come after it: OnMapText
    // clamps that scale there.
    place();
    onTransformUpdated();
    updateVisible();
}

void OnMapObject::place()
{
    Transform& transform = GetTransform();
    // The parent comes first, since the position and scale below are local to it.
    if (transform.Parent() != &m_map->GetTransform()) {
        GetGameObject().SetParent(&m_map->GetGameObject());
        transform.SetLocalScale(Vec3::ONE);
    }
    if (const auto* const map = dynamic_cast<const WalkMap*>(m_map.Get()))
        transform.SetLocalPosition(
            WalkMap::GetCenterNearest(map->GeoToWECLocalPositionsXZ(GeoPosition(), map->CenterLatitudeLongitude())));
    else
        transform.SetLocalPosition(m_map->GetTransform().PointFromWorld(m_map->GeoToWorldPosition(GeoPosition())));
    transform.SetLocalScale(Vec3::ONE * scaleOnMap());
}

// A tile is as many metres wide as the earth is there.
float OnMapObject::scaleOnMap() const
{
    const RectD tile = UnwrappedTileId::Containing(GeoPosition(), m_map->AbsoluteZoom()).Bounds();
    const double middle = tile.Centre().y;
    const double width = GeoUtils::CalcDistance(LatLng::FromVector2d(Mercator::ToLatLng({tile.min.x, middle})),
                                                LatLng::FromVector2d(Mercator::ToLatLng({tile.max.x, middle})));
    // With 100 metres, an InitialZoom() of 16 and a tile 800 wide at zoom 16 and 400 at 17, both
    // zooms give 0.125: 100 / 800 * 1 and 100 / 400 * 0.5. A tile without width gives 0.
    return width > 0 ? float(m_meterSize / width * std::exp2(m_map->InitialZoom() - m_map->AbsoluteZoom())) : 0;
}

void OnMapObject::SetVisibleZoomRange(float inMin, float inMax)
{
    m_visibleZoomRangeMin = std::max(inMin, ZOOM_MIN);
    m_visibleZoomRangeMax = std::min(inMax, ZOOM_MAX);
    updateVisible();
}

void OnMapObject::SetInvisibleOutOfTile(bool inIsInvisible)
{
    m_invisibleOutOfTile = inIsInvisible;
    updateVisible();
}

void OnMapObject::SetVisibleRootGO(Ref<GameObject> inRoot)
{
    m_visibleRootGO = inRoot;
    if (m_visibleRootGO)
        m_visibleRootGO->SetActive(m_isVisible);
}

void OnMapObject::SetInOutObject(Ref<AbstractInOutObject> inObject)
{
    m_inOutObject = inObject;
    // Takes over the present state through the Done calls, while a change in updateVisible() uses
    // the Play ones.
    if (m_inOutObject && m_isVisible)
        m_inOutObject->SetActiveAndSetInDone();
    else if (m_inOutObject)
        m_inOutObject->SetOutDoneAndSetInactive();
}

bool OnMapObject::isInZoomRange() const
{
    return m_map && m_map->Zoom() >= m_visibleZoomRangeMin && m_map->Zoom() <= m_visibleZoomRangeMax;
}

bool OnMapObject::isOnTile() const
{
    const Vector2d place = Mercator::ToMetres(GeoPosition());
    return std::ranges::any_of(m_map->Tiles(), [&](const MapTile& tile) { return ContainsFixed(tile.rect, place); });
}

void OnMapObject::updateVisible(bool inIsForced)
{
    // m_isVisible changes before anyone is told, so the calls below already find the new state in
    // IsVisible().
    const bool wasVisible = std::exchange(m_isVisible, checkVisible());
    if (wasVisible == m_isVisible && !inIsForced)
        return;
    if (m_visibleRootGO)
        m_visibleRootGO->SetActive(m_isVisible);
    if (m_inOutObject && m_isVisible)
        m_inOutObject->SetActiveAndPlayIn();
    else if (m_inOutObject)
        m_inOutObject->PlayOutAndSetInactive();
    onVisibleChanged(m_isVisible);
}

}
