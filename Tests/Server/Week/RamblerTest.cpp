#include "Tests/Server/Week/Rambler.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Sorties/Events.h"

namespace LocalServer {

namespace {

// Whoever changes the rules of sorties sets $RAMBLES to ten or more: so many castles are played then, each for some 500
// sorties.
const char* const RAMBLES = std::getenv("RAMBLES");
const int SORTIES_OF_A_RUN = RAMBLES ? 30 : 2;

class Sorties : public Rambler, public testing::WithParamInterface<int> {
protected:
    // The last one begins shortly before the event ends.
    void playRun(const RunningEvent& inEvent)
    {
        logIn(); // which announces it
        const Seconds start = now;
        for (int sortie = 1; sortie <= SORTIES_OF_A_RUN && now <= inEvent.ends_at && !HasFatalFailure(); ++sortie) {
            now = std::max(now, start + (inEvent.ends_at - start) * sortie / SORTIES_OF_A_RUN - 2 * MINUTE);
            SCOPED_TRACE(Format("event {}, sortie {}, {}", inEvent.event_id, sortie, TimeText(now)));
            ramble();
        }
        now = std::max(now, inEvent.ends_at + 1);
    }
};

INSTANTIATE_TEST_SUITE_P(Seed, Sorties, testing::Range(0, RAMBLES ? std::atoi(RAMBLES) : 2));

// In an odd month and an even one: each kind of event is held in one of them.
TEST_P(Sorties, CanAlwaysGoOnOrEnd)
{
    foundCastle(uint64_t(GetParam()));
    now = *ParseTime("2027-01-01 00:00:00");
    for (const Seconds end = now + 59 * DAY; now < end && !HasFatalFailure();) {
        if (const RunningEvent event = CurrentEvent(copyOfPlayer()); event.event_id != 0)
            playRun(event);
        else
            now += DAY - SinceMidnight(now);
    }
    for (const EventMaster& event : Tables::All<EventMaster>())
        EXPECT_TRUE(event.FieldNum == 0 || festivals[event.EventId].sorties > 0) << event.Name;
}

}

}
