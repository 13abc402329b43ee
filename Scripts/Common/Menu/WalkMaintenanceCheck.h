#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Stands before every way into the walk, which the server can close by itself.
class WalkMaintenanceCheck {
public:
    static constexpr std::chrono::seconds CHECK_API_INTERVAL {5}; // a closed walk is not asked about again so soon

    // True when the walk can't be entered; the player has been told.
    static Task<bool> CheckMaintenance(CancellationToken inToken);

private:
    static Task<> tellMaintenance(CancellationToken inToken);
    static Task<> restart(CancellationToken inToken);
};

}
