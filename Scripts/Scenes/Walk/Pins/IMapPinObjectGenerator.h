#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class IServiceLocator;
class PinView;

// What the map asks of the component beside its MapUI that shows the day's pins. Of two pins the newest comes first.
class IMapPinObjectGenerator {
public:
    virtual ~IMapPinObjectGenerator() = default;

    virtual Task<> Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) = 0;
    virtual void MapInitialized() = 0;
    virtual void SortObjectsInPinRoot() = 0; // after each change of the map: puts them in their places too
    virtual void Dispose() = 0;

    virtual LatLng GetLatestPinLatLng() const = 0;
    virtual std::vector<LatLng> GetLatestTwoPinsLatLng() const = 0;
    virtual Ref<GameObject> GetLatestPinGO() const = 0;
    virtual std::vector<Ref<GameObject>> GetLatestTwoPinsGO() const = 0;
    virtual Vec2 GetLatestPinCanvasPosition() const = 0;
    virtual std::vector<Vec2> GetLatestTwoPinCanvasPosition() const = 0;
    virtual PinView& UseLatestPin() = 0;
    virtual PinView& CreateAnimationPin(Vec2 inCanvasPosition) = 0;
};

}
