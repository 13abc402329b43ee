/*
 * Keeps the map, the player's mark and the circle around the newest pin in step with the player's
 * place. PreInitialize must come before Initialize, and each frame's work waits until
 * onMapInitialized has run. From then on update centres the map on the displayed place, which
 * follows the location service directly or by a short glide. m_displayMode decides whether the map
 * follows the player, m_locationMode whether the player's place follows the service. Showing or
 * placing pins changes these modes, and RestoreCurrentPosition or PinActionUnlock leads back.
 */
#include "Scripts/Scenes/Walk/Map/MapController.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Maps/TileLayer.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Location/ICompassHandler.h"
#include "Scripts/Scenes/Walk/Location/IFixedCycleLocationLogger.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/Scenes/Walk/Map/MapCalculation.h"
#include "Scripts/Scenes/Walk/Map/MapObjects.h"
#include "Scripts/Scenes/Walk/Map/MapUI.h"
#include "Scripts/Scenes/Walk/Map/OnMapCircle.h"
#include "Scripts/Scenes/Walk/Pins/IMapPinObjectGenerator.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/Utils/MapboxUtils.h"
#include "Scripts/Scenes/Walk/Utils/TileUtils.h"
#include "Scripts/Scenes/Walk/Utils/ViewTileUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"
#include "Scripts/System/Scheduler/EventScheduler.h"

namespace Morvek {

VIEW(MapController)

namespace {

// Just short of the next whole zoom, so that rounding down still gives the same level.
constexpr float ZOOM_BAND_END = 0.999f;
constexpr double ZOOM_LEVEL_ALLPIN_LOWER_LIMIT = 3;
constexpr double ZOOM_LEVEL_ALLPIN_UPPER_LIMIT = 18;
constexpr float RETURN_TO_CURRENT_LOCATION_MAX_DISTANCE = 5; // in shorter edges of the view
constexpr float RETURN_TO_CURRENT_LOCATION_MAX_TIME = 2.4f;
constexpr float RETURN_TO_CURRENT_LOCATION_MIN_TIME = 0.2f;
constexpr float RETURN_TO_CURRENT_DIRECTION_MAX_TIME = 1;
constexpr float LOCATION_INTERP_TIME = 1;
constexpr float LOOKING_DOWN = 90;

// What is seen where no tile is yet.
Color styleBaseColor(TimeSlotType inTimeSlot)
{
    constexpr Color DAY {233 / 255.f, 221 / 255.f, 190 / 255.f}, NIGHT {121 / 255.f, 130 / 255.f, 160 / 255.f};
    return inTimeSlot == TimeSlotType::Night ? NIGHT : DAY;
}

}

WalkMap& MapController::map() const { return m_mapObjects->Map(); }
IMapPinObjectGenerator& MapController::pins() const { return *m_mapUI->Pins(); }
ILocationHandler& MapController::locationHandler() const { return m_serviceLocator->Get<ILocationHandler>(); }

const LocationData& MapController::PinList() const
{
    return *m_serviceLocator->Get<IWalkModel>().Data().LocationData();
}

void MapController::PreInitialize(MapObjects& inMapObjects, const MapData& inMapData, MapUI& inMapUI)
{
    m_mapObjects = &inMapObjects;
    m_mapUI = &inMapUI;
    // Tiles saved under another version are thrown away. The new number is stored only after that,
    // so a run that breaks off in between clears them again.
    if (SaveUtill::GetInt(PlayerPrefsKeyData::MAP_TILE_CACHE_VERSION, 0) != inMapData.TileVer) {
        FileCache::ClearCacheFiles();
        SaveUtill::SetInt(PlayerPrefsKeyData::MAP_TILE_CACHE_VERSION, inMapData.TileVer);
    }
    m_styleUrls = {{TimeSlotType::Morning, inMapData.StyleMorning},
                   {TimeSlotType::Afternoon, inMapData.StyleAfternoon},
                   {TimeSlotType::Evening, inMapData.StyleEvening},
                   {TimeSlotType::Night, inMapData.StyleNight}};
}

void MapController::Initialize(Shared<IServiceLocator> inServiceLocator, TimeSlotType inTimeSlot)
{
    m_serviceLocator = inServiceLocator;
    // Must exist before ApplyStyle, which paints its single pixel.
    m_loadingStyleTexture = new Texture(Picture::Empty(1, 1));
    ApplyStyle(inTimeSlot);
    map().Imagery().SetLoadingTexture(m_loadingStyleTexture);
    m_storedZoomLevel = ZOOM_LEVEL_INIT;
    startMap();
}

void MapController::startMap()
{
    // Both places start equal, so the mark doesn't glide in from somewhere else at the start.
    m_displayedCurrentLocation = m_desiredDisplayLocation = locationHandler().Location();
    // Listens before the map is started, so that the event isn't missed even if it comes during
    // the call below.
    m_initialized = answer(map().OnInitialized(), &MapController::onMapInitialized);
    map().Initialize(m_displayedCurrentLocation.ToVector2d(), int(ZOOM_LEVEL_INIT));
}

void MapController::onMapInitialized()
{
    m_initialized.End();
    // The start took only the whole part of the zoom, and this sets the exact one. onMapUpdated
    // doesn't listen yet, so it isn't called for this.
    map().UpdateMap(m_displayedCurrentLocation.ToVector2d(), ZOOM_LEVEL_INIT);
    m_updated = answer(map().OnUpdated(), &MapController::onMapUpdated);
    if (m_mapUI->Pins())
        pins().MapInitialized();
    m_isMapReady = true;
    for (const TimeSlotType timeSlot : TimeSlot::TYPES) {
        TimeSlot::OnEachStart(m_serviceLocator->Get<IEventScheduler>(), timeSlot, [self = Ref(this)] {
            if (self)
                self->ApplyStyle(TimeSlot::GetCurrTimeSlot()); // a later one, if the phone has slept for days
        });
    }
    AreaRangeCircleStartDisplay();
    m_displayLocationSubject.Send(true);
    m_mapUI->IsUiEnable = true;
    // Otherwise the next update could be taken for a finger's movement and end the following at
    // once.
    m_mapUI->IsMapUpdatedByMapInput = false;
}

void MapController::ApplyStyle(TimeSlotType inTimeSlot)
{
    // One colour for both the loading tile and the camera's background, so that missing tiles
    // don't stand out from the ground around them.
    const Color ground = styleBaseColor(inTimeSlot);
    map().Imagery().SetSource(m_styleUrls[inTimeSlot]);
    Picture pixel = Picture::Empty(1, 1);
    pixel.Set(0, 0, ground);
    m_loadingStyleTexture->Update(std::move(pixel));
    m_mapObjects->MapCamera().SetBackground(ground);
}

// The map is centred on the place as the last frame left it, then the place moves on and the mark
// is set against the new centre. In the other display modes the map stays where it is, but the
// mark still moves.
void MapController::update()
{
    if (!m_isMapReady)
        return;
    if (m_displayMode == MapDisplayMode::CurrentLocation)
        map().UpdateMap(m_displayedCurrentLocation.ToVector2d(), map().Zoom());
    updateDisplayedLocation();
    placeOnMap();
    // The mark turns against the map: with the map's direction and the heading both at 90 it gets
    // 0.
    m_mapUI->SetMyPositionIconRotation(MapCompassDirection() - m_serviceLocator->Get<ICompassHandler>().Heading());
}

void MapController::updateDisplayedLocation()
{
    // While a pin is placed the target stays fixed, whatever the service reports.
    if (m_locationMode == CurrentLocationMode::RealTime)
        m_desiredDisplayLocation = locationHandler().Location();
    if (!m_locationInterpTime) {
        m_displayedCurrentLocation = m_desiredDisplayLocation;
        return;
    }
    // Unscaled time, so the glide goes on even when game time is slowed or stopped. With 0.5
    // seconds left half the time has passed, and the easing makes that 0.75 of the way.
    const float left = std::max(*m_locationInterpTime - Time::UnscaledDelta(), 0.f);
    const float part = Eased(Ease::OutQuad, 1 - left / LOCATION_INTERP_TIME);
    // The start is fixed but the target may move during the glide, as the player walks on, so the
    // glide still ends where he is.
    m_displayedCurrentLocation = MapboxUtils::ShortestLerpGeo(m_interpBeginLocation, m_desiredDisplayLocation, part);
    // Once the whole way is done the time is dropped, and from the next frame the place follows
    // its target directly.
    m_locationInterpTime = part < 1 ? std::optional(left) : std::nullopt;
}

void MapController::easeTo(LatLng inLocation)
{
    m_desiredDisplayLocation = inLocation;
    // From where the mark is seen now, not from the old target, so a glide that begins within
    // another doesn't jump.
    m_interpBeginLocation = m_displayedCurrentLocation;
    m_locationInterpTime = LOCATION_INTERP_TIME;
}

// The player's mark, and the circle that he may stand in.
void MapController::placeOnMap()
{
    const Vec3 position = WalkMap::GetCenterNearest(
        map().GeoToWECWorldPositionsXZ(m_displayedCurrentLocation.ToVector2d(), map().CenterLatitudeLongitude()));
    m_mapUI->SetMyPositionIconPosition(m_mapObjects->MapCamera(), position);
    if (PinList().IsEmpty())
        AreaRangeCircleStopDisplay();
    m_mapObjects->AroundCircle().UpdatePlayerCurrentPosition(m_displayedCurrentLocation);
}

void MapController::onMapUpdated()
{
    placeOnMap();
    if (m_mapUI->Pins())
        pins().SortObjectsInPinRoot();
    // The map's updates from update and from the glides arrive here too, and only the flag tells a
    // finger's from them. After the change to Free the test fails, so the loss of the middle is
    // reported once.
    if (m_mapUI->IsMapUpdatedByMapInput && m_displayMode == MapDisplayMode::CurrentLocation) {
        m_displayMode = MapDisplayMode::Free;
        m_displayLocationSubject.Send(false);
    }
    m_directionSubject.Send(MapCompassDirection());
}

float MapController::MapCompassDirection() const
{
    return float(TileUtils::Wrap360(m_mapObjects->MapCamera().GetTransform().LocalAngles().y));
}

void MapController::setDirection(float inDegrees)
{
    m_mapObjects->MapCamera().GetTransform().SetLocalAngles({LOOKING_DOWN, inDegrees, 0});
    // Turning the camera alone updates no map, so the listeners are told here.
    m_directionSubject.Send(MapCompassDirection());
}

LatLng MapController::GetCurrentLocation(LocationType inType) const
{
    switch (inType) {
    case LocationType::Display:
        return m_displayedCurrentLocation;
    case LocationType::DesiredDisplay:
        return m_desiredDisplayLocation;
    case LocationType::LocationHandler:
        return locationHandler().Location();
    case LocationType::LocationHandlerRaw:
        return locationHandler().RawLocation();
    }
    // Only a value outside the enum gets here.
    throw std::invalid_argument("There is no such kind of place");
}

// Within one whole zoom the change is taken as it is. When it crosses into another, the zoom goes
// to the neighbouring entry of ZOOM_LEVELS and keeps its fraction. If 14 and 16 were neighbours,
// 14.9 + 0.3 would become 16.2 instead of 15.2, and 16.1 - 0.3 would become 14.8. A zoom whose
// level isn't in the list is not held back.
float MapController::ClampZoomLevel(float inChange) const
{
    const float zoom = map().Zoom();
    const float wanted = zoom + inChange;
    const float from = std::floor(zoom), to = std::floor(wanted);
    const auto level = std::ranges::find(ZOOM_LEVELS, int(from));
    if (from == to || level == ZOOM_LEVELS.end())
        return wanted;
    const float fraction = wanted - to;
    // Below the lowest level there is no neighbour, so the zoom stops at that level's beginning.
    if (to < from)
        return level == ZOOM_LEVELS.begin() ? float(*level) : float(level[-1]) + fraction;
    // Above the highest it stops at that level's very end.
    return level + 1 == ZOOM_LEVELS.end() ? float(*level) + ZOOM_BAND_END : float(level[1]) + fraction;
}

Task<> MapController::TopUiMoveToCurrentLocation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await MoveToCurrentLocation(linked.Token());
    // MoveToCurrentLocation leaves the map Locked, and only this lets update follow the player
    // again.
    m_displayMode = MapDisplayMode::CurrentLocation;
}

Task<> MapController::MoveToCurrentLocation(CancellationToken inToken)
{
    // The glide ends with the caller's token or with this object, whichever comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    // Keeps update from centring the map on the player while the glide moves it.
    m_displayMode = MapDisplayMode::Locked;
    m_mapUI->IsMapInputEnable.Set(false);
    // Gives the input back however this method is left, also by cancellation. The interface may be
    // gone by then.
    const Finally enableInput([ui = m_mapUI] {
        if (ui)
            ui->IsMapInputEnable.Set(true);
    });
    const LatLng start = LatLng::FromVector2d(map().CenterLatitudeLongitude());
    const LatLng end = m_desiredDisplayLocation;
    co_await moveToLocation(start, end, timeToReturn(start, end), Ease::OutQuart, linked.Token());
    // The glide's end was fixed at its start, and the player may have walked on since.
    map().UpdateMap(m_desiredDisplayLocation.ToVector2d(), map().Zoom());
    // Clears what a finger did before the glide, so that it doesn't count once the map follows
    // again.
    m_mapUI->IsMapUpdatedByMapInput = false;
    m_displayLocationSubject.Send(true);
}

float MapController::timeToReturn(LatLng inFrom, LatLng inTo) const
{
    const float distance =
        (map().GeoToWorldPosition(inFrom.ToVector2d()) - map().GeoToWorldPosition(inTo.ToVector2d())).Length();
    const auto [upperRight, lowerRight, lowerLeft, upperLeft] =
        ViewTileUtils::CalcCameraViewToPlaneSize(m_mapObjects->MapCamera());
    // The shorter edge is the measure, so the time doesn't depend on how the view is turned.
    const float edge = std::min((upperRight - upperLeft).Length(), (upperRight - lowerRight).Length());
    // At 2.5 edges the part is 0.5, eased to 0.75, which makes 1.8 seconds. From 5 edges on it is
    // 2.4, and a tiny distance still takes 0.2.
    const float part = std::clamp(distance / (RETURN_TO_CURRENT_LOCATION_MAX_DISTANCE * edge), 0.f, 1.f);
    return std::max(RETURN_TO_CURRENT_LOCATION_MAX_TIME * Eased(Ease::OutQuad, part),
                    RETURN_TO_CURRENT_LOCATION_MIN_TIME);
}

Task<> MapController::moveToLocation(LatLng inStart, LatLng inEnd, float inTime, Ease inEase, CancellationToken inToken)
{
    // The tween runs from 0 to 1 and only the place is interpolated. The zoom is read anew at each
    // step, so a change during the glide isn't undone.
    const Shared<Tween> glide = Tweens::To<float>([] { return 0.f; },
                                                  [=, self = Ref(this)](float value) {
                                                      const LatLng place = GeoUtils::Interpolate(inStart, inEnd, value);
                                                      self->map().UpdateMap(place.ToVector2d(), self->map().Zoom());
                                                  },
                                                  1, inTime);
    glide->SetEase(inEase)->SetTarget(Ref<Object>(this));
    co_await glide->Wait(inToken, TweenCancel::KillWithCompletion);
}

Task<> MapController::MoveToLocationSparrowPin(float inTime, Ease inEase, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // Starts from the player's target place, not from the map's present centre.
    co_await moveToLocation(m_desiredDisplayLocation, GetPinActionLatestLatLng(), inTime, inEase, linked.Token());
}

Task<> MapController::ResetDirection(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const float yaw = MapCompassDirection();
    // The shorter way round: from 350 degrees on to 360, not back through 180.
    const float north = yaw <= 180 ? 0 : 360;
    // The time grows with the angle: 90 degrees take 0.75 seconds, a half turn the full second.
    const float duration = RETURN_TO_CURRENT_DIRECTION_MAX_TIME * Eased(Ease::OutQuad, std::abs(north - yaw) / 180);
    const Shared<Tween> turn = Tweens::To<float>([yaw] { return yaw; },
                                                 [self = Ref(this)](float value) {
                                                     self->setDirection(value);
                                                     WalkMap& map = self->map();
                                                     map.UpdateMap(map.CenterLatitudeLongitude(), map.Zoom());
                                                 },
                                                 north, duration);
    turn->SetEase(Ease::InOutQuint)->SetTarget(Ref<Object>(this));
    co_await turn->Wait(linked.Token());
    // The turn may have ended at 360, and north is kept as an exact 0.
    setDirection(0);
    map().UpdateMap(map().CenterLatitudeLongitude(), map().Zoom());
}

Vec2 MapController::LatLngToUICanvasPosition(LatLng inLatLng) const
{
    const Vec3 position = WalkMap::GetCenterNearest(
        map().GeoToWECWorldPositionsXZ(inLatLng.ToVector2d(), map().CenterLatitudeLongitude()));
    return MapCalculation::ToRectTransformPositionCaseScreenSpaceCamera(m_mapObjects->MapCamera(),
                                                                        m_mapUI->Canvas().GetRectTransform(), position);
}

void MapController::view(double inZoom, LatLng inCenter)
{
    // Must be read before UpdateMap changes it, since RestoreCurrentPosition may go back to it.
    m_storedZoomLevel = map().Zoom();
    // The limits also catch the infinite zoom that a single place gives, which becomes 18.
    map().UpdateMap(inCenter.ToVector2d(),
                    float(std::clamp(inZoom, ZOOM_LEVEL_ALLPIN_LOWER_LIMIT, ZOOM_LEVEL_ALLPIN_UPPER_LIMIT)));
    m_displayMode = MapDisplayMode::Locked;
    m_mapUI->IsUiEnable = false;
}

void MapController::ViewAllPins(std::span<const LatLng> inLocations)
{
    const auto [zoom, center] =
        MapCalculation::CalculatePoiIncludeLocationByCircleArea(map(), m_mapObjects->MapCamera(), inLocations, 1);
    view(zoom, center);
}

void MapController::ViewAllPinsFromCenterPoint(LatLng inCenter, std::span<const LatLng> inLocations)
{
    const auto [zoom, center] = MapCalculation::CalculatePoiIncludeLocationByCircleArea(
        map(), m_mapObjects->MapCamera(), inCenter, inLocations, 1);
    view(zoom, center);
}

void MapController::ViewLatestTwoPins() { ViewAllPins(pins().GetLatestTwoPinsLatLng()); }
// The one pin is its own centre, so its zoom ends at the upper limit.
void MapController::ViewFirstPin() { ViewAllPins(std::array {pins().GetLatestPinLatLng()}); }

void MapController::ViewLatestTwoPinsFromCurrentLocation()
{
    ViewAllPinsFromCenterPoint(m_desiredDisplayLocation, pins().GetLatestTwoPinsLatLng());
}

void MapController::RestoreCurrentPosition(bool inIsResetZoom, bool inIsResetDirection)
{
    if (inIsResetDirection)
        setDirection(0);
    // Goes to the service's present place, not to where the map was before the pins were shown.
    // Only the zoom is remembered.
    map().UpdateMap(locationHandler().Location().ToVector2d(), inIsResetZoom ? ZOOM_LEVEL_INIT : m_storedZoomLevel);
    m_displayMode = MapDisplayMode::CurrentLocation;
    m_mapUI->IsUiEnable = true;
}

LatLng MapController::PinActionLock()
{
    // A second call changes nothing and returns the same place, so the stored zoom stays that of
    // the first.
    if (m_locationMode == CurrentLocationMode::Locked)
        return m_desiredDisplayLocation;
    m_storedZoomLevel = map().Zoom();
    m_mapUI->IsUiEnable = false;
    m_locationMode = CurrentLocationMode::Locked;
    // Before Location is read, because the place taken from it now holds until PinActionUnlock.
    locationHandler().ForceRawLocation();
    easeTo(locationHandler().Location());
    m_serviceLocator->Get<IFixedCycleLocationLogger>().SetLockLocation(true);
    return m_desiredDisplayLocation;
}

void MapController::PinActionStart()
{
    m_mapUI->DisplayMyPositionArrow(false);
    AreaRangeCircleStopDisplay();
}

void MapController::PinActionUnlock()
{
    m_mapUI->IsUiEnable = true;
    m_displayMode = MapDisplayMode::CurrentLocation;
    // From here the target follows the service again. The glide below only softens the step from
    // the locked place to the present one.
    m_locationMode = CurrentLocationMode::RealTime;
    m_serviceLocator->Get<IFixedCycleLocationLogger>().SetLockLocation(false);
    locationHandler().ForceRawLocation();
    easeTo(locationHandler().Location());
    // The zoom that PinActionLock stored comes back, whatever the placing has done to it.
    map().UpdateMap(m_desiredDisplayLocation.ToVector2d(), m_storedZoomLevel);
    m_mapUI->DisplayMyPositionArrow(true);
    m_mapUI->DisplayMyPositionIcon(true);
    AreaRangeCircleStartDisplay();
}

void MapController::DisplayMyPositionIcon(bool inIsShown) { m_mapUI->DisplayMyPositionIcon(inIsShown); }

Ref<GameObject> MapController::GetPinActionLatestPinGO() const { return pins().GetLatestPinGO(); }
std::vector<Ref<GameObject>> MapController::GetPinActionLatestTwoPinsGO() const { return pins().GetLatestTwoPinsGO(); }
LatLng MapController::GetPinActionLatestLatLng() const { return pins().GetLatestPinLatLng(); }
Vec2 MapController::GetLatestPinCanvasPosition() const { return pins().GetLatestPinCanvasPosition(); }
std::vector<Vec2> MapController::GetLatestTwoPinCanvasPosition() const
{
    return pins().GetLatestTwoPinCanvasPosition();
}
PinView& MapController::UseLatestPin() { return pins().UseLatestPin(); }
PinView& MapController::CreateAnimationPin(Vec2 inPosition) { return pins().CreateAnimationPin(inPosition); }

void MapController::AreaRangeCircleStartDisplay()
{
    const LocationPinData* const newest = PinList().Last();
    if (!newest)
        return;
    // Placed before it is shown, so that it doesn't appear around an earlier pin.
    m_mapObjects->AroundCircle().SetGeoPosition(newest->LatLng.ToVector2d());
    m_mapObjects->AroundCircle().StartDisplay();
}

void MapController::AreaRangeCircleStopDisplay() { m_mapObjects->AroundCircle().StopDisplay(); }

// Made with new in Initialize and owned by this object, so it has to go with it.
void MapController::onDestroy() { DestroyNow(m_loadingStyleTexture); }

void MapController::Dispose()
{
    // First of all, so that update no longer touches the map or the pins. Ending the subscriptions
    // does the same for the map's events.
    m_isMapReady = false;
    m_initialized.End();
    m_updated.End();
    // Dispose may come before PreInitialize has set the interface.
    if (m_mapUI && m_mapUI->Pins())
        pins().Dispose();
}

}
