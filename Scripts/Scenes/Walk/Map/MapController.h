/*
 * Declares the component through which the walk positions, turns and zooms its map, reached by
 * others as IMapController. PreInitialize hands over the map's objects, data and interface and has
 * to come before Initialize. Two separate modes are kept: one for what positions the map, one for
 * whether the player's own place follows real time. A move to a new place is spread over several
 * frames, so its start, its goal and the seconds left are stored as members.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Map/IMapController.h"
#include "Scripts/Scenes/Walk/Map/MapData.h"
#include "Scripts/Scenes/Walk/Pins/LocationData.h"

namespace Engine {
class Texture;
}

namespace Morvek {

class ILocationHandler;
class IMapPinObjectGenerator;
class MapObjects;
class MapUI;
class WalkMap;

class MapController final : public Component, public IMapController {
    COMPONENT(MapController, Component)
public:
    // Half a level above 17, the last entry of ZOOM_LEVELS, so the starting zoom is itself a value
    // the map may rest in.
    static constexpr float ZOOM_LEVEL_INIT = 17.5f;
    static constexpr std::array<int, 3> ZOOM_LEVELS {13, 15, 17}; // it rests in these and in the fractions above them

    // Before Initialize, and once the map's interface is ready.
    void PreInitialize(MapObjects& inMapObjects, const MapData& inMapData, MapUI& inMapUI);
    void Initialize(Shared<IServiceLocator> inServiceLocator, TimeSlotType inTimeSlot) override;
    void Dispose() override;

    // Listeners get the subject as a const Observable, so they can subscribe but only this class
    // sends. The reference points into the controller and must not outlive it.
    const Observable<float>& MapDirectionUpdateObservable() const override { return m_directionSubject; }
    const Observable<bool>& MapDisplayLocationObservable() const override { return m_displayLocationSubject; }
    float MapCompassDirection() const override;
    LatLng GetCurrentLocation(LocationType inType) const override;

    Task<> ResetDirection(CancellationToken inToken) override;
    Task<> TopUiMoveToCurrentLocation(CancellationToken inToken) override;
    Task<> MoveToCurrentLocation(CancellationToken inToken) override;
    Vec2 LatLngToUICanvasPosition(LatLng inLatLng) const override;

    void ViewAllPins(std::span<const LatLng> inLocations) override;
    void ViewAllPinsFromCenterPoint(LatLng inCenter, std::span<const LatLng> inLocations) override;
    void ViewLatestTwoPins() override;
    void ViewLatestTwoPinsFromCurrentLocation() override;
    void ViewFirstPin();
    bool IsReady() const { return m_isMapReady; }
    const LocationData& PinList() const;
    void ApplyStyle(TimeSlotType inTimeSlot);
    void RestoreCurrentPosition(bool inIsResetZoom, bool inIsResetDirection) override;

    LatLng PinActionLock() override;
    void PinActionStart() override;
    void PinActionUnlock() override;
    void DisplayMyPositionIcon(bool inIsShown) override;
    Task<> MoveToLocationSparrowPin(float inTime, Ease inEase, CancellationToken inToken) override;

    Ref<GameObject> GetPinActionLatestPinGO() const override;
    std::vector<Ref<GameObject>> GetPinActionLatestTwoPinsGO() const override;
    LatLng GetPinActionLatestLatLng() const override;
    Vec2 GetLatestPinCanvasPosition() const override;
    std::vector<Vec2> GetLatestTwoPinCanvasPosition() const override;
    // Returns a reference, which cannot express that there is no pin, unlike the Ref that
    // GetPinActionLatestPinGO returns.
    PinView& UseLatestPin() override;
    PinView& CreateAnimationPin(Vec2 inPosition) override;

    void AreaRangeCircleStartDisplay() override;
    void AreaRangeCircleStopDisplay() override;
    // Takes a relative step but returns an absolute zoom: MapInputHandler passes the change and
    // compares the result with the map's present zoom. Being const, it moves nothing itself; the
    // caller has to apply the result.
    float ClampZoomLevel(float inChange) const override;

protected:
    void update() override;
    void onDestroy() override;

private:
    enum class MapDisplayMode {
        CurrentLocation, // the player stays in the middle
        Free,            // he has moved the map away
        Locked,          // something else positions the map
    };
    enum class CurrentLocationMode {
        RealTime,
        Locked, // he stands still for a pin
    };

    WalkMap& map() const;
    // A reference has no empty state, while MapUI::Pins() is empty in a walk without pins, so
    // callers must know that there are pins.
    IMapPinObjectGenerator& pins() const;
    ILocationHandler& locationHandler() const;

    void startMap();
    void onMapInitialized();
    void onMapUpdated();
    void updateDisplayedLocation();
    void easeTo(LatLng inLocation);
    void placeOnMap();
    void view(double inZoom, LatLng inCenter);
    void setDirection(float inDegrees);
    float timeToReturn(LatLng inFrom, LatLng inTo) const;
    Task<> moveToLocation(LatLng inStart, LatLng inEnd, float inTime, Ease inEase, CancellationToken inToken);

    Ref<MapObjects> m_mapObjects;
    Ref<MapUI> m_mapUI;
    Shared<IServiceLocator> m_serviceLocator;
    Subject<float> m_directionSubject;
    Subject<bool> m_displayLocationSubject;
    Subscription m_initialized;
    Subscription m_updated;
    bool m_isMapReady = false;
    float m_storedZoomLevel = 0;
    Ref<Texture> m_loadingStyleTexture;
    // Looking up a missing slot with operator[] would insert an empty address; find or at leaves
    // the map unchanged.
    std::map<TimeSlotType, std::string> m_styleUrls;

    MapDisplayMode m_displayMode = MapDisplayMode::CurrentLocation;
    CurrentLocationMode m_locationMode = CurrentLocationMode::RealTime;
    LatLng m_displayedCurrentLocation;
    LatLng m_desiredDisplayLocation;
    // Optional, so that no ease at all stays distinct from an ease with zero seconds left.
    std::optional<float> m_locationInterpTime; // seconds that the ease to the desired place still takes
    LatLng m_interpBeginLocation;
};

}
