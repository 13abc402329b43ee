#pragma once

#include "Engine/Data/DateTime.h"

namespace Engine {

// What the device's own clock shows.
DateTime DeviceNow();

}
