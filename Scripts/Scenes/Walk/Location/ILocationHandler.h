#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Location/LocationStatus.h"
#include "Scripts/Scenes/Walk/Utils/LatLng.h"

namespace Morvek {

// Where the player is.
class ILocationHandler : public Counted, public IDisposable, public IAsyncDisposable {
public:
    virtual Task<LocationStatus> Initialize(CancellationToken inToken) = 0;
    virtual void OpenSetting() = 0; // of the phone
    // The place that is shown jumps to the newest fix.
    virtual void ForceRawLocation() = 0;
    virtual LatLng RawLocation() const = 0; // the newest fix, once it has run
    virtual LatLng Location() const = 0;    // glides from fix to fix
    virtual LocationStatus Status() const = 0;
};

// Where the walk gets it from: the phone, or what a tool has put in its place.
class LocationHandlerFactory {
public:
    using Maker = std::function<Shared<ILocationHandler>()>;
    static Shared<ILocationHandler> Create();
    static void SetMaker(Maker inMaker); // none: the phone again
};

}
