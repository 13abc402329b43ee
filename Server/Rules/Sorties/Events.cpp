#include "Server/Rules/Sorties/Events.h"

#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/EventKind.h"

namespace LocalServer {

namespace {

// An event that runs from a day of each month to its end.
struct MonthlyEvent {
    int eventId;
    int firstDay;
};

constexpr MonthlyEvent VAULT {1, 20}, CELLARS {2, 10};

std::map<int, const EventKind*>& kindsByType()
{
    static std::map<int, const EventKind*> s_kinds;
    return s_kinds;
}

RunningEvent thisMonthsRun(Player& ioPlayer, MonthlyEvent inEvent)
{
    const Seconds now = ioPlayer.Now();
    const Seconds start = BeginningOfMonth(now) + (inEvent.firstDay - 1) * DAY;
    if (now < start || !HasReached(ioPlayer, TutorialStep::Summary))
        return {};
    return {inEvent.eventId, EndOfMonth(now), start};
}

}

RunningEvent CurrentEvent(Player& ioPlayer)
{
    const RunningEvent& prepared = ioPlayer.Get<RunningEvent>();
    return ioPlayer.Now() <= prepared.ends_at ? prepared : thisMonthsRun(ioPlayer, VAULT);
}

RunningEvent CellarsEvent(Player& ioPlayer) { return thisMonthsRun(ioPlayer, CELLARS); }

EventKind::EventKind(int inEventType) { kindsByType()[inEventType] = this; }

const EventKind& EventKind::Of(int inEventId)
{
    const auto kind = kindsByType().find(Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}).Type);
    Require(kind != kindsByType().end(), "that kind of event has no sorties");
    return *kind->second;
}

}
