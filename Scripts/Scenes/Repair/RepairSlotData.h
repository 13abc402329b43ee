#pragma once

#include "Scripts/Records/Swords/RepairApi.h"

namespace Morvek {

// A repair that is running in one of the screen's slots.
struct RepairSlotData {
    // Below zero when the time is up. Setting the device's clock doesn't change it.
    std::chrono::duration<double> RemainingTime() const
    {
        return FinishedAt - ApiExecuteDateTime - std::chrono::duration<double>(Time::Now() - DeviceLocalApiExecuteTime);
    }

    int SlotId = 0;                                                // from 1
    RepairApi::RSwordAndEquipAndResource SwordAndEquipAndResource; // as it was before
    DateTime FinishedAt;
    DateTime ApiExecuteDateTime;                    // the server's time of the reply
    double DeviceLocalApiExecuteTime = Time::Now(); // and when that came
    bool IsStartedWithHelpCard = false;             // on the server it is over already
};

}
