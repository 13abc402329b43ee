/*
 * Counts what a player does, ever, today and this month. Nothing runs at midnight: each count
 * keeps the time of its last change, and countsNow drops the day or month that has passed whenever
 * it is read or added to.
 */
#include "Server/Rules/Tallies.h"

#include "Server/Core/Player.h"

namespace LocalServer {

namespace {

struct Counts {
    Seconds counted_at = 0; // the day and month are those of this moment
    int ever = 0, day = 0, month = 0;

    RECORD(Counts, counted_at, ever, day, month)
};

struct Tallies {
    OrderedMap<int, Counts> counts; // by Tally

    RECORD(Tallies, counts)
};

// After 5 on the 31st, a look on the 1st gives day 0 and month 0, while ever stays. The saved
// counts remain untouched until AddTally.
Counts countsNow(const Player& inPlayer, Tally inTally)
{
    const Counts* const last = inPlayer.Get<Tallies>().counts.Find(int(inTally));
    const Seconds now = inPlayer.Now();
    if (!last)
        return {.counted_at = now};
    return {.counted_at = now,
            .ever = last->ever,
            .day = DayOf(last->counted_at) == DayOf(now) ? last->day : 0,
            .month = MonthOf(last->counted_at) == MonthOf(now) ? last->month : 0};
}

}

void AddTally(Player& ioPlayer, Tally inTally, int inCount)
{
    Counts counts = countsNow(ioPlayer, inTally);
    // Added in 64 bits, so that a full count stops at INT_MAX instead of overflowing.
    for (int* count : {&counts.ever, &counts.day, &counts.month})
        *count = int(std::min<int64_t>(int64_t(*count) + inCount, INT_MAX));
    ioPlayer.Get<Tallies>().counts.Set(int(inTally), counts);
}

void CountDay(Player& ioPlayer)
{
    if (TallyOf(ioPlayer, Tally::Logins, Period::Today) == 0)
        AddTally(ioPlayer, Tally::Logins);
}

void AddEarlierTally(Player& ioPlayer, Tally inTally, int inCount)
{
    ioPlayer.Get<Tallies>().counts[int(inTally)].ever += inCount;
}

int TallyOf(const Player& inPlayer, Tally inTally, Period inPeriod)
{
    const Counts counts = countsNow(inPlayer, inTally);
    // The order must be that of Period.
    return std::array {counts.ever, counts.day, counts.month}[size_t(inPeriod)];
}

}
