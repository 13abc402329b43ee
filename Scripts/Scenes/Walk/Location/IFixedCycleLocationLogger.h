#pragma once

#include "Scripts/Base/IDisposable.h"

namespace Morvek {

class IServiceLocator;

// Tells the server every half minute where the player is.
class IFixedCycleLocationLogger : public IDisposable {
public:
    // While a pin is being placed the map stands still, and the server is told so.
    virtual bool LockLocation() const = 0; // whether it is locked
    virtual void SetLockLocation(bool inIsLocked) = 0;
    virtual void Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken) = 0;
};

}
