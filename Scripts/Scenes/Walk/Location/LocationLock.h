#pragma once

#include "Scripts/Scenes/Walk/Map/IMapController.h"

namespace Morvek {

// Holds the player's place still on the map while a pin is placed there.
class [[nodiscard]] LocationLock {
public:
    explicit LocationLock(IMapController& inMapController)
        : m_mapController(&inMapController), Location(inMapController.PinActionLock())
    {
    }
    LocationLock(const LocationLock&) = delete;
    ~LocationLock()
    {
        if (m_mapController)
            m_mapController->PinActionUnlock();
    }

private:
    Ref<IMapController> m_mapController; // none when the scene was left meanwhile

public:
    const LatLng Location;
};

}
