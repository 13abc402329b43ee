/*
 * Decides which event runs for a player and finds the rules for an event's kind. An event in the
 * player's own record comes first while it lasts; without one, the monthly event follows from the
 * clock and the tutorial. Each kind registers itself under its type when constructed, and Of finds
 * it through the type in the event's row.
 */
#include "Server/Rules/Events.h"

#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/EventKind.h"
#include "Server/Rules/Profile.h"

namespace LocalServer {

namespace {

constexpr int MONTHLY_EVENT_ID = 1, FIRST_DAY = 20;
constexpr Seconds A_DAY = 24 * 60 * 60;

std::map<int, const EventKind*>& kindsByType()
{
    // Made on first use, so a kind constructed before main finds the map ready.
    static std::map<int, const EventKind*> s_kinds;
    return s_kinds;
}

Seconds endOfMonth(Seconds inTime)
{
    // Keeps the year and month of the text and sets the first day. From there 32 days always reach
    // the next month: January 1 gives February 2, cut back to February 1, and a second less is the
    // end of January.
    const auto beginningOf = [](Seconds time) { return *ParseTime(TimeText(time).substr(0, 8) + "01 00:00:00"); };
    return beginningOf(beginningOf(inTime) + 32 * A_DAY) - 1;
}

}

RunningEvent CurrentEvent(Player& ioPlayer)
{
    const Seconds now = ioPlayer.Now();
    if (const RunningEvent& prepared = ioPlayer.Get<RunningEvent>(); now <= prepared.ends_at)
        return prepared;
    if (std::stoi(TimeText(now).substr(8, 2)) < FIRST_DAY || !HasReached(ioPlayer, TutorialStep::Summary))
        return {};
    return {MONTHLY_EVENT_ID, endOfMonth(now)};
}

EventKind::EventKind(int inEventType) { kindsByType()[inEventType] = this; }

const EventKind& EventKind::Of(int inEventId)
{
    const auto kind = kindsByType().find(Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Type);
    Require(kind != kindsByType().end(), "that kind of event has no sorties");
    return *kind->second;
}

}
