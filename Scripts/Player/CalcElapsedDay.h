#pragma once

namespace Morvek {

// The days around the one on which the player joined, when the castle celebrates: from ten days before it until two
// days after. Days are those of the player's own calendar.
class CalcElapsedDay {
public:
    static constexpr int ANNIVERSARY_PERIOD_START = 10;
    static constexpr int ANNIVERSARY_PERIOD_END = 2;

    static int RemainingDays();        // below 0 when it was yesterday or the day before
    static int UserAnniversaryYears(); // that are celebrated, or that have passed
    static bool IsUserAnniversaryPeriod();
    static bool IsUserAnniversaryPeriodAfterDay(); // on the day and after it
    static int UserAnniversaryVoiceID();
    static int ServiceAnniversaryVoiceID();
};

}
