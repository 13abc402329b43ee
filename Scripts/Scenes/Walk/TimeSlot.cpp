/*
 * Works out which time of the day it is and runs a change whenever one begins. The table of starts
 * is the one source for both: SearchTimeSlot compares a time with it, and GetEventDateTime turns a
 * start into the next date by the game clock. OnEachStart sets the first event, and each event
 * then sets the one after it.
 */
#include "Scripts/Scenes/Walk/TimeSlot.h"

#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/System/Scheduler/EventScheduler.h"

namespace Morvek {

namespace {

constexpr int EVENT_NEXT_TIME_DIFF_MINUTE = 2;
constexpr int EVENT_DELAY_MINUTE = 2;

struct TimeSlotData {
    TimeSlotType TimeSlotType;
    int StartHour;
    int StartMinute;
    int StartTimeMinute() const { return StartHour * 60 + StartMinute; }
};

// Each lasts until the next one, the last one until morning.
constexpr TimeSlotData TIME_SLOT_TABLE[] {
    {TimeSlotType::Morning, 5, 0},
    {TimeSlotType::Afternoon, 10, 0},
    {TimeSlotType::Evening, 16, 0},
    {TimeSlotType::Night, 19, 0},
};

void arm(IEventScheduler& inScheduler, TimeSlotType inType, DateTime inDue, std::function<void()> inChange)
{
    inScheduler.Create(inDue, [=, scheduler = &inScheduler] {
        DateTime next = TimeSlot::GetEventDateTime(inType, false);
        // At 16:00 sharp the next Evening is still today's, which would run again at once, so it
        // moves to tomorrow. After 16:00 the date is tomorrow's already.
        if (next <= ApptimeManager::Instance()->Now()) // it runs in the very moment of the start
            next += std::chrono::days(1);
        // The next event is set before the change runs, so a change that throws doesn't end the
        // series.
        arm(*scheduler, inType, next, inChange);
        inChange();
    });
}

}

TimeSlotType TimeSlot::SearchTimeSlot(int inHour, int inMinute)
{
    const int time = inHour * 60 + inMinute;
    // Before the first start the last entry still holds: 3:30 is minute 210, less than 300, so it
    // is Night.
    TimeSlotType found = std::end(TIME_SLOT_TABLE)[-1].TimeSlotType;
    for (const TimeSlotData& slot : TIME_SLOT_TABLE) {
        // The last match wins, so the table has to stay sorted by start. 16:20 is minute 980, past
        // 960 but not 1140: Evening.
        if (slot.StartTimeMinute() <= time)
            found = slot.TimeSlotType;
    }
    return found;
}

TimeSlotType TimeSlot::GetCurrTimeSlot()
{
    const DateTimeParts now(ApptimeManager::Instance()->Now());
    return SearchTimeSlot(now.hour, now.minute);
}

std::pair<int, int> TimeSlot::StartTime(TimeSlotType inType)
{
    // The result is used unchecked, so each type needs its row in the table.
    const TimeSlotData& slot = *std::ranges::find(TIME_SLOT_TABLE, inType, &TimeSlotData::TimeSlotType);
    return {slot.StartHour, slot.StartMinute};
}

DateTime TimeSlot::GetEventDateTime(int inHour, int inMinute, bool inDelay)
{
    using namespace std::chrono;
    const DateTime now = ApptimeManager::Instance()->Now();
    DateTime time = floor<days>(now) + hours(inHour) + minutes(inMinute);
    // At 15:59 a start at 16:00 becomes 16:02; at 15:58 it is a full two minutes away and stays.
    if (inDelay && time > now && time - now < minutes(EVENT_NEXT_TIME_DIFF_MINUTE))
        time += minutes(EVENT_DELAY_MINUTE);
    return time < now ? time + days(1) : time;
}

DateTime TimeSlot::GetEventDateTime(TimeSlotType inType, bool inDelay)
{
    const auto [hour, minute] = StartTime(inType);
    return GetEventDateTime(hour, minute, inDelay);
}

void TimeSlot::OnEachStart(IEventScheduler& inScheduler, TimeSlotType inType, std::function<void()> inChange)
{
    // Only the first event may be delayed; those that follow ask for the plain start.
    arm(inScheduler, inType, GetEventDateTime(inType, true), std::move(inChange));
}

}
