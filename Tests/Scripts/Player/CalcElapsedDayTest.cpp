/*
 * Runs the anniversary calculation over pairs of joining day and current day, setting the player's
 * creation time and the game clock before the four results are read.
 */
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Scripts/Player/GameClock.h"

using namespace Morvek;

TEST(CalcElapsedDay, CelebratesTheDayOnWhichThePlayerJoined)
{
    const ClockStage stage;
    struct Case {
        const char* joined;
        const char* today;
        int remaining;
        int years;
        bool isCelebrated, isDayOrAfter;
    };
    // The celebration runs from 10 days before the day to 2 days after it. At 10 days the coming
    // year already counts, and on the third day after, the count jumps to the next anniversary:
    // 362 days from 4 March. Someone who joined on 29 February celebrates on the 28th in a year
    // without that day.
    for (const Case& one : std::initializer_list<Case> {
             {"2020-03-01", "2021-02-18", 11, 0, false, false},
             {"2020-03-01", "2021-02-19", 10, 1, true, false},
             {"2020-03-01", "2021-03-01", 0, 1, true, true},
             {"2020-03-01", "2021-03-03", -2, 1, true, true},
             {"2020-03-01", "2021-03-04", 362, 1, false, false},
             {"2020-12-31", "2022-01-01", -1, 1, true, true},
             {"2020-01-03", "2022-12-30", 4, 3, true, false},
             {"2020-12-25", "2020-12-26", 364, 0, false, false}, // the first year has no anniversary
             {"2020-12-31", "2021-01-01", -1, 0, false, false},
             {"2020-02-29", "2023-02-28", 0, 3, true, true},
             {"2020-02-29", "2024-02-28", 1, 4, true, false},
         }) {
        SCOPED_TRACE(Format("joined {}, today {}", one.joined, one.today));
        PlayerData::Current().createdPlayer = Format("{} 12:00:00", one.joined);
        ClockStage::SetNow(Format("{} 18:00:00", one.today));
        EXPECT_EQ(CalcElapsedDay::RemainingDays(), one.remaining);
        EXPECT_EQ(CalcElapsedDay::UserAnniversaryYears(), one.years);
        EXPECT_EQ(CalcElapsedDay::IsUserAnniversaryPeriod(), one.isCelebrated);
        EXPECT_EQ(CalcElapsedDay::IsUserAnniversaryPeriodAfterDay(), one.isDayOrAfter);
    }
}
