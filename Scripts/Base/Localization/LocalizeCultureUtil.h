#pragma once

#include "Engine/Data/Culture.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The server writes Japan time. Players of the Japanese game see it as it is, all others on their own clock.
class LocalizeCultureUtil {
public:
    static constexpr std::chrono::hours JAPAN_UTC_OFFSET {9};

    static DateTime ConvertToLocalTime(DateTime inDateTime);
    // Throws std::invalid_argument when the text is no date-time.
    static DateTime ParseAsLocalTime(std::string_view inDateTimeString);

    static const Culture& CurrentDateTimeFormat();
    static bool Is12HourClock();
    // Until when a code for taking over an account can be used.
    static std::string GetLimitTime(std::string_view inDateTimeString);
};

}
