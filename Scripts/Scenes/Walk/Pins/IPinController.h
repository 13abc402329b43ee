#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class IServiceLocator;

enum class PlacePinResult { Success, Failure, Purchase, DateChange };

// Lets the player place pins.
class IPinController {
public:
    virtual ~IPinController() = default;

    virtual void Initialize(Shared<IServiceLocator> inServiceLocator) = 0;
    // From the question to the rewards. The map, the top bar and the location monitor are held off meanwhile.
    virtual Task<PlacePinResult> PlacePin(CancellationToken inToken) = 0;
};

}
