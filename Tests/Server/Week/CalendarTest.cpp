/*
 * Lets a made-up player live through January and February 2027 and then judges the outcome: the
 * events must have been told and fought, yet have brought less than half the experience of the
 * eras, and money must never have kept him from a sortie. Each day has two visits and a walk, and
 * the clock only moves forward. A second, shorter test marches the same six sorties with and
 * without an item and compares the points.
 */
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Tests/Server/Week/Beginner.h"

namespace LocalServer {

namespace {

// Whoever changes the rules plays some other lives too: SEED=7. A sensible player finds his way through each.
const char* const SEED = std::getenv("SEED");

// An odd month and an even one: each kind of event is held in one of them.
class TwoMonths : public Beginner {
protected:
    static constexpr int DAYS = 31 + 28;

    void live()
    {
        const Seconds start = now = *ParseTime("2027-01-01 07:00:00");
        // The same seed gives the player the same luck at the start, so a failure can be played
        // again.
        foundCastle(85, SEED ? uint64_t(std::atoi(SEED)) : 11);
        for (int day = 0; day < DAYS; ++day) {
            for (const Seconds hour : {1, 13}) {
                // At 8:00 and 20:00, as the day starts at 7:00. If the clock is already past the
                // hour, it stays, since time mustn't run backwards.
                now = std::max(now, start + day * DAY + hour * HOUR);
                visit(day + 1, 3);
            }
            stroll();
        }
    }

    // With the free pins of the day.
    void stroll()
    {
        constexpr double STEP = 0.002; // degrees, some 220 m
        post("/walk");
        // The loop ends only because each pin uses up a free one, so STEP must stay above the 100
        // m that a pin needs.
        for (int pin = 0; copyOfPlayer().Get<WalkDay>().FreePinsLeft() > 0; ++pin)
            post("/walk/pin", {{"latitude", std::to_string(35 + pin * STEP)}, {"longitude", "139"}, {"item_id", "0"}});
    }
};

TEST_F(TwoMonths, BringEveryEventAndLeaveRoomForTheRest)
{
    live();
    for (const EventMaster& event : Tables::All<EventMaster>()) {
        SCOPED_TRACE(event.Name);
        if (event.FieldNum == 0)
            continue; // it has no sorties
        const Festival& festival = festivals[event.EventId];
        EXPECT_TRUE(festival.isTold);
        EXPECT_GT(festival.stories, 0);
        EXPECT_GT(festival.sorties, 0);
        EXPECT_GT(festival.experience, 0);
        EXPECT_LT(festival.experience, eras.experience / 2);
        EXPECT_LT(festival.koban, 500 * festival.sorties) << "a costume costs 10,000";
    }
    EXPECT_EQ(penniless, 0);
    EXPECT_GT(eras.sorties, DAYS);
    Player player = copyOfPlayer();
    EXPECT_GT(player.Get<Progress>().cleared_maps.size(), 20u);
    EXPECT_GT(player.Get<WalkProgress>().level, 1);
}

class Fireworks : public Reveller {
protected:
    static constexpr int EVENT = 112, SORTIES = 6;

    int gatherShells(const std::string& inItems)
    {
        now = *ParseTime("2027-02-06 08:00:00");
        // As many of the item as there are sorties, one for each.
        begin("veteran", "item 3404 count=6\nset Fireworks {\"cleared\": 3}");
        for (int i = 0; i < SORTIES; ++i) {
            // Healed and rested before each sortie, so that wounds and fatigue from one don't
            // weigh on the next and the two runs stay comparable.
            edit([](Player& player) {
                for (Sword* const member : MembersOf(player, 1)) {
                    Heal(player, *member);
                    SetFatigue(player, *member, RESTED);
                }
            });
            setOut(EVENT, 2, 1, inItems);
            march();
        }
        return post("/sally")["event"]["point"].Entries().front().second.Int();
    }
};

TEST_F(Fireworks, ALuringLanternBringsMoreOfThem) { EXPECT_GT(gatherShells("3404"), gatherShells("")); }

}

}
