#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/TimeSlot.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class IServiceLocator;
class PinView;

enum class LocationType {
    Display,            // where the player stands on the map
    DesiredDisplay,     // where he glides to
    LocationHandler,    // what the location service shows
    LocationHandlerRaw, // its newest fix
};

// The street map with the player in its middle. Of two pins the newest comes first.
class IMapController : public IDisposable {
public:
    virtual const Observable<float>& MapDirectionUpdateObservable() const = 0; // in degrees, 0 to 360
    // True when the player is in the middle again, false when a finger has moved the map away from him.
    virtual const Observable<bool>& MapDisplayLocationObservable() const = 0;
    virtual float MapCompassDirection() const = 0;
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator, TimeSlotType inTimeSlot) = 0;
    virtual LatLng GetCurrentLocation(LocationType inType) const = 0;

    virtual Task<> ResetDirection(CancellationToken inToken) = 0; // north is up again
    virtual Task<> TopUiMoveToCurrentLocation(CancellationToken inToken) = 0;
    // The same glide, after which the map doesn't follow the player yet.
    virtual Task<> MoveToCurrentLocation(CancellationToken inToken) = 0;
    virtual Vec2 LatLngToUICanvasPosition(LatLng inLatLng) const = 0;

    // Show all of those pins at once; RestoreCurrentPosition leads back.
    virtual void ViewAllPins(std::span<const LatLng> inLocations) = 0;
    virtual void ViewAllPinsFromCenterPoint(LatLng inCenter, std::span<const LatLng> inLocations) = 0;
    virtual void ViewLatestTwoPins() = 0;
    virtual void ViewLatestTwoPinsFromCurrentLocation() = 0;
    virtual void RestoreCurrentPosition(bool inIsResetZoom, bool inIsResetDirection) = 0;

    // While a pin is placed: LocationLock does the first and the last.
    virtual LatLng PinActionLock() = 0;
    virtual void PinActionStart() = 0;
    virtual void PinActionUnlock() = 0;
    virtual void DisplayMyPositionIcon(bool inIsShown) = 0;
    virtual Task<> MoveToLocationSparrowPin(float inTime, Ease inEase, CancellationToken inToken) = 0;

    virtual Ref<GameObject> GetPinActionLatestPinGO() const = 0;
    virtual std::vector<Ref<GameObject>> GetPinActionLatestTwoPinsGO() const = 0;
    virtual LatLng GetPinActionLatestLatLng() const = 0;
    virtual Vec2 GetLatestPinCanvasPosition() const = 0;
    virtual std::vector<Vec2> GetLatestTwoPinCanvasPosition() const = 0;
    virtual PinView& UseLatestPin() = 0;
    virtual PinView& CreateAnimationPin(Vec2 inPosition) = 0;

    // The circle within which only the sparrow may place the next pin.
    virtual void AreaRangeCircleStartDisplay() = 0;
    virtual void AreaRangeCircleStopDisplay() = 0;

    // The zoom after such a change: it only rests where the map reads well.
    virtual float ClampZoomLevel(float inChange) const = 0;
};

}
