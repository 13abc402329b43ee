/*
 * Plays the moon-viewing board on the test server: a test puts the party on a square, moves it
 * with forward requests and settles the battles it meets. A battle needs a pending encounter, so
 * fight and win must follow a step that leads to one. The rabbit's way is read from the resume
 * reply or written into the player's state by the test.
 */
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class MoonViewingOnServer : public ServerTest {
protected:
    void begin(const std::string& inPlace)
    {
        // The clock is set first, so that the castle is opened at this hour.
        now = *ParseTime("2026-03-06 20:00:00");
        ServerTest::begin("moongazer", "moon-viewing 1 " + inPlace);
    }

    BattleBattleApi fight()
    {
        // The difficulty is written into the pending encounter just before the battle request, so
        // there must be an encounter by then.
        edit([](Player& player) { player.Get<Sortie>().encounter->difficulty = 1; });
        return post<BattleBattleApi>("/battle/battle", {{"formation_id", "1"}});
    }
    BattleBattleApi::RTsukimi win() { return *fight().tsukimi; }
};

TEST_F(MoonViewingOnServer, TheRabbitIsFoundWhereItsWayEnds)
{
    begin("square=5");
    const std::vector<int> way = post<SallyEventResumeApi>("/sally/eventresume").tsukimi->rabbit->square;
    const std::vector<BoardPlan::Square>& squares = GetBoard("event 126 1 1").squares;
    // Square numbers start at 1 and the vector at 0, hence the subtraction. Every step must be
    // among the squares that follow the one before it.
    for (size_t i = 1; i < way.size(); ++i)
        EXPECT_TRUE(Contains(squares.at(size_t(way[i - 1] - 1)).next, way[i])) << way[i - 1] << " to " << way[i];

    post("/sally/eventforward", {{"direction", "7"}});
    const auto half = win();
    EXPECT_FALSE(half.rabbit->has_rabbit);
    EXPECT_EQ(half.next, std::vector {way.back()});
    post("/sally/eventforward", {{"direction", "0"}});
    const auto end = win();
    EXPECT_TRUE(end.rabbit->has_rabbit && end.rabbit->num > 0);
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "0"}}));
}

TEST_F(MoonViewingOnServer, EnemiesOnTheRabbitsTrailDropMore)
{
    // From square 5 the party steps to 7. The first trail contains 7, so the enemies there drop
    // 16; the second passes through 6 instead, and they drop 2.
    for (const auto& [trail, dumplings] : {std::pair("[1, 2, 5, 7, 8]", 16), {"[1, 2, 4, 6, 8]", 2}}) {
        begin("square=5");
        edit([=](Player& player) { player.Overwrite("MoonViewing", Format(R"({{"rabbit_path": {}}})", trail)); });
        post("/sally/eventforward", {{"direction", "7"}});
        EXPECT_EQ(fight().result->Drops().back().item_num, dumplings) << trail;
    }
}

TEST_F(MoonViewingOnServer, AtAForkThePlayerMustChoose)
{
    begin("square=2");
    // Direction 0 names no square, which is enough where a single one follows. Square 2 leads on
    // to more than one, so it is refused.
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "0"}}));
    EXPECT_EQ(post<SallyEventForwardApi>("/sally/eventforward", {{"direction", "4"}}).square_id, 4);
}

}
