#include "Server/Rules/Sorties/Events.h"

#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/EventKind.h"

namespace LocalServer {

namespace {

// An event that runs on some days of each month.
struct MonthlyEvent {
    int eventId;
    int firstDay;
    int lastDay = 31; // or the month's last
};

// The game knows one event with sorties at a time, so no two of these share a day.
constexpr MonthlyEvent WITH_SORTIES[] {
    {1, 20}, // the coin vault
};
constexpr MonthlyEvent CELLARS {2, 10};

std::map<int, const EventKind*>& kindsByType()
{
    static std::map<int, const EventKind*> s_kinds;
    return s_kinds;
}

// What the game was told of at the last login or start-up at home. It knows of no other until the next.
struct AnnouncedEvent {
    int event_id = 0;

    RECORD(AnnouncedEvent, event_id)
};

RunningEvent thisMonthsRun(Player& ioPlayer, MonthlyEvent inEvent)
{
    const Seconds now = ioPlayer.Now();
    const Seconds start = BeginningOfMonth(now) + (inEvent.firstDay - 1) * DAY;
    const Seconds end = std::min(BeginningOfMonth(now) + inEvent.lastDay * DAY - 1, EndOfMonth(now));
    return now < start || now > end ? RunningEvent() : RunningEvent {inEvent.eventId, end, start};
}

RunningEvent scheduledEvent(Player& ioPlayer)
{
    if (const RunningEvent& prepared = ioPlayer.Get<RunningEvent>(); ioPlayer.Now() <= prepared.ends_at)
        return prepared;
    for (const MonthlyEvent& event : WITH_SORTIES) {
        if (const RunningEvent run = thisMonthsRun(ioPlayer, event); run.event_id != 0)
            return run;
    }
    return {};
}

RunningEvent openTo(Player& ioPlayer, const RunningEvent& inEvent)
{
    return HasReached(ioPlayer, TutorialStep::Summary) ? inEvent : RunningEvent();
}

}

RunningEvent CurrentEvent(Player& ioPlayer) { return openTo(ioPlayer, scheduledEvent(ioPlayer)); }

int AnnounceEvent(Player& ioPlayer)
{
    return ioPlayer.Get<AnnouncedEvent>().event_id = scheduledEvent(ioPlayer).event_id;
}

int EventWithTab(Player& ioPlayer)
{
    const int eventId = CurrentEvent(ioPlayer).event_id;
    return eventId == ioPlayer.Get<AnnouncedEvent>().event_id ? eventId : 0;
}

RunningEvent CellarsEvent(Player& ioPlayer) { return openTo(ioPlayer, thisMonthsRun(ioPlayer, CELLARS)); }

EventKind::EventKind(int inEventType) { kindsByType()[inEventType] = this; }

const EventKind& EventKind::Of(int inEventId)
{
    const auto kind = kindsByType().find(Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Type);
    Require(kind != kindsByType().end(), "that kind of event has no sorties");
    return *kind->second;
}

}
