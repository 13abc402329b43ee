#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Whether the walk knows where the player is. Only when running does it.
enum class LocationStatus {
    Stopped,
    Running,
    Failed,
    TimeOut,
    DisabledAuthorization, // the player must allow it in the phone's settings
    DisabledFullAccuracy,  // there too: to the metre
};

}
