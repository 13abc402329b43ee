/*
 * Counts the days to or from the player's joining anniversary and picks the voices for it.
 * RemainingDays does the calendar work; the year count and the period tests build on it. Times are
 * cut to whole local days first, so the hour of joining has no effect.
 */
#include "Scripts/Player/CalcElapsedDay.h"

#include "Scripts/Base/Localization/LocalizeCultureUtil.h"
#include "Scripts/MasterData/MasterTable/Swords/AnniversaryVoiceMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

using namespace std::chrono;

namespace {

local_days today() { return floor<days>(ApptimeManager::Instance()->LocalNow()); }

local_days joined() { return floor<days>(LocalizeCultureUtil::ParseAsLocalTime(PlayerData::Current().createdPlayer)); }

// Who joined on the last day of a leap February celebrates on the 28th in other years.
local_days anniversaryIn(year inYear)
{
    const year_month_day day(joined());
    const year_month_day anniversary(inYear, day.month(), day.day());
    return local_days(anniversary.ok() ? anniversary : year_month_day(inYear / day.month() / last));
}

// The year count must be above 0 because the day of joining itself can pass for an anniversary:
// for one who joined on December 31, January 1 gives -1 remaining days but 0 years.
bool isBetweenDays(int inFirst, int inLast)
{
    const int remaining = CalcElapsedDay::RemainingDays();
    return CalcElapsedDay::UserAnniversaryYears() > 0 && remaining >= inFirst && remaining <= inLast;
}

}

// For one who joined on 10 May 2020, 12 May 2023 gives -2. On 13 May the celebration is over, and
// the count turns to 10 May 2024, which is 363 days away.
int CalcElapsedDay::RemainingDays()
{
    const local_days now = today();
    const year thisYear = year_month_day(now).year();
    // In the year of joining, the first anniversary is still to come.
    const bool isFirstYear = thisYear == year_month_day(joined()).year();
    // Last year is tried too, since a celebration can run over New Year: with an anniversary on
    // December 31, January 2 still gives -2.
    for (const year one : {thisYear - years(1), thisYear}) {
        const local_days anniversary = anniversaryIn(one);
        if (!isFirstYear && now <= anniversary + days(ANNIVERSARY_PERIOD_END))
            return int((anniversary - now).count());
    }
    return int((anniversaryIn(thisYear + years(1)) - now).count());
}

// During the celebration the count is taken as of the anniversary itself, so it stays the same
// from ten days before to two days after. For one who joined on 10 May 2020, 3 May 2023 already
// gives 3, while 1 March 2023 gives 2.
int CalcElapsedDay::UserAnniversaryYears()
{
    const int remaining = RemainingDays();
    const bool isCelebrated = remaining >= -ANNIVERSARY_PERIOD_END && remaining <= ANNIVERSARY_PERIOD_START;
    const local_days until = today() + days(isCelebrated ? remaining : 0);
    const year lastYear = year_month_day(until).year();
    // One year is taken off while this calendar year's anniversary is still ahead of the day
    // counted to.
    return int(lastYear) - int(year_month_day(joined()).year()) - (until < anniversaryIn(lastYear) ? 1 : 0);
}

bool CalcElapsedDay::IsUserAnniversaryPeriod()
{
    return isBetweenDays(-ANNIVERSARY_PERIOD_END, ANNIVERSARY_PERIOD_START);
}
bool CalcElapsedDay::IsUserAnniversaryPeriodAfterDay() { return isBetweenDays(-ANNIVERSARY_PERIOD_END, 0); }

int CalcElapsedDay::UserAnniversaryVoiceID()
{
    return AnniversaryVoiceMasterTable::GetCategoryFirst(
        AnniversaryVoiceMasterTable::GetAnniversaryId(UserAnniversaryYears()));
}

// Goes by the running anniversary effect and not by the player's date; AnniversaryEffectData must
// be set before the call.
int CalcElapsedDay::ServiceAnniversaryVoiceID()
{
    return AnniversaryVoiceMasterTable::GetCategoryFirst(PlayerData::Current().AnniversaryEffectData->anniversary_id);
}

}
