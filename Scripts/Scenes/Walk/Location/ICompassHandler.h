#pragma once

#include "Scripts/Base/IDisposable.h"

namespace Morvek {

class IServiceLocator;

// Where the player looks, without the needle's trembling.
class ICompassHandler : public Counted, public IDisposable {
public:
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) = 0;
    virtual float Heading() const = 0; // clockwise from north, -180 to 180 degrees
};

class CompassFactory {
public:
    static Shared<ICompassHandler> Create();
};

}
