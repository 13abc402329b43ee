/*
 * Gives the wall clock's time, cut to whole milliseconds, as device time.
 */
#include "Engine/Device/DeviceClock.h"

#include "Engine/Core/Time.h"

namespace Engine {

DateTime DeviceNow()
{
    using namespace std::chrono;
    return ToDeviceTime(DateTime(floor<milliseconds>(Time::Wall()).time_since_epoch()), {});
}

}
