#pragma once

#include "Scripts/Scenes/Walk/Map/MapData.h"
#include "Scripts/Scenes/Walk/Pins/LocationData.h"
#include "Scripts/Scenes/Walk/Pins/PinData.h"
#include "Scripts/Scenes/Walk/Pins/SecretaryData.h"
#include "Scripts/Scenes/Walk/Pins/SparrowData.h"

namespace Morvek {

// The walk of the day as the server last told it. Each reply replaces whole records and changes none: whoever keeps one
// keeps the old state. All are none before the first reply.
class IWalkData {
public:
    virtual ~IWalkData() = default;

    virtual const Shared<const Morvek::SecretaryData>& SecretaryData() const = 0;
    virtual const Shared<const Morvek::MapData>& MapData() const = 0;
    virtual const Shared<const Morvek::PinData>& PinData() const = 0;
    virtual const Shared<const Morvek::LocationData>& LocationData() const = 0;
    virtual const Shared<const Morvek::SparrowData>& SparrowData() const = 0;

    // Midnight has passed since the last "/walk": what depends on the day must ask the server first.
    virtual bool DateChanged() const = 0;
    virtual void DateChangeEventOccurred() = 0;
    virtual void ResetDateChangeEvent() = 0;
};

}
