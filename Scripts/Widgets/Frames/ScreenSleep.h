#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// For a screen that is only looked at, perhaps for hours: the display stays on, and the player logged in.
class ScreenSleep {
public:
    static constexpr int SESSION_TIMEOUT_HOURS = 4; // without a request the server forgets the player
    static constexpr int SESSION_SAFETY_MINUTES_SUBTRACT = 30;

    // False: the display sleeps when the device says so, and nobody asks for the session.
    static void SetScreenSleepInactive(bool inDeactivate);
};

}
