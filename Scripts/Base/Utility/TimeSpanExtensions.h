#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Time that is left, as clocks of the game show it.
class TimeSpanExtensions {
public:
    struct HourClock {
        int hours; // days are counted in
        int minutes;
        int seconds;
    };
    static HourClock ToHourClock(std::chrono::seconds inTimeSpan)
    {
        const int64_t seconds = inTimeSpan.count();
        return {int(seconds / 3600), int(seconds / 60 % 60), int(seconds % 60)};
    }
    // "26:03:04"
    static std::string ToHourClockString(std::chrono::seconds inTimeSpan)
    {
        const HourClock clock = ToHourClock(inTimeSpan);
        return Format("{:02}:{:02}:{:02}", clock.hours, clock.minutes, clock.seconds);
    }
};

}
