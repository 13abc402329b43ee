#pragma once

namespace Engine {

// A time as a clock on the wall shows it, without a zone: what servers write and people read.
using DateTime = std::chrono::local_time<std::chrono::milliseconds>;

// The parts of a date-time, as they are read aloud.
struct DateTimeParts {
    int year = 1, month = 1, day = 1;
    int hour = 0, minute = 0, second = 0, millisecond = 0;
    int weekday = 0; // 0 is Sunday; not needed to make a date-time

    explicit DateTimeParts(DateTime inTime);
    DateTimeParts() = default;
    DateTime Join() const;
};

// "2026-01-31 12:00:00", also with "/" or "T", without the time, the seconds or their fraction, and with the year
// last ("01/31/2026"). None for anything else, or for a day that no calendar has.
std::optional<DateTime> ParseDateTime(std::string_view inText);
DateTime ReadDateTime(std::string_view inText); // throws std::invalid_argument in place of none

// The moment at which a clock with this offset from UTC shows the time, on a clock of the device's own zone.
DateTime ToDeviceTime(DateTime inTime, std::chrono::minutes inOffset);

}
