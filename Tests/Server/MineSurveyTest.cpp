/*
 * Plays the survey for mines from setting out to the last battle, and checks the board's prices
 * and routes on their own. The fixture works as a small player: it remembers the squares, prices
 * and movement of the last reply, throws when it can't move, steps to the nearest square and books
 * the battle found there. Each reply replaces that memory, so a request sent past these helpers
 * leaves it stale. Other tests begin at a stored checkpoint instead, to reach a rare position
 * without playing up to it.
 */
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/MineParty.h"
#include "Server/Rules/Stories.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// The survey that searches for mines, played by somebody who always opens the nearest square.
class MineSurveyServer : public ServerTest {
protected:
    // Set before any player is begun, so that he is created at this date.
    MineSurveyServer() { now = *ParseTime("2026-02-16 12:00:00"); }

    // Used for replies of different types that share these two members. Each square that can be
    // entered needs a price, hence the comparison of the counts.
    void look(const auto& inBlock)
    {
        next = inBlock.next;
        costs = inBlock.square_move_cost;
        EXPECT_EQ(next.size(), costs.Count());
    }

    void setOut()
    {
        const auto reply = post<SallyEventSallyApi>("/sally/eventsally", eventForm(110, field));
        look(*reply.tempoedo);
        movement = reply.tempoedo->movement;
    }

    // Spends item 52, so a test that plays long must give the player enough of it.
    void throwDie()
    {
        const auto reply = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", "52"}});
        look(reply);
        movement = reply.movement;
    }

    SallyEventForwardApi step(int inSquareId)
    {
        const auto reply =
            post<SallyEventForwardApi>("/sally/eventforward", {{"direction", std::to_string(inSquareId)}});
        look(*reply.tempoedo);
        movement = reply.tempoedo->movement;
        if (!reply.reward.empty()) {
            ++finds;
            // A find is shown by the tile of its square, so a reward on another tile would go
            // unnoticed in the game.
            EXPECT_EQ(reply.tempoedo->square.Get(inSquareId), BattleData::TILE_ITEM) << "nobody would see the find";
        }
        return reply;
    }

    // As a battle is booked.
    BattleBattleApi fight(bool inIsWon = true)
    {
        // The outcome is made up and only its booking is real. The companion joins first, then the
        // encounter ends, then the event draws its conclusions.
        BattleBattleApi battle = battleThatIs(inIsWon);
        edit([&](Player& player) {
            MineParty(player, player.Get<Sortie>()).WelcomeCompanion();
            // A copy, since ending the encounter may change the stored sortie, while the event has
            // to judge the state before it.
            const Sortie sortie = player.Get<Sortie>();
            battle.finish = EndEncounter(player, inIsWon, false).finish;
            EventKind::Conclude(player, sortie, battle);
        });
        look(*battle.research);
        // Whatever stage the battle leads to, the one reported for beginning again must not lie
        // beyond the water gate.
        EXPECT_LE(battle.research->respawn_progress_status, MineParty::WaterGate);
        return battle;
    }

    // The nearest one that can be paid, and leads on; the mines' keeper last, to whom the way is free. After a change
    // of board it is the way back that doesn't.
    int nearest()
    {
        // Compares visits first, then whether the way is free, then the price. A new square for 3
        // comes before one seen already for 1, and a free one comes last among those seen equally
        // often. There must be at least one price, which the caller makes sure of.
        const auto way = std::ranges::min_element(costs, {}, [this](const auto& entry) {
            return std::tuple(visited[entry.first], entry.second == 0, entry.second);
        });
        return way->first;
    }

    // To the end of the field, and what the last battle has brought.
    BattleBattleApi playField()
    {
        setOut();
        // The limit turns a field that leads in circles into a failure instead of a test that
        // hangs.
        for (int turn = 0; turn < 200; ++turn) {
            if (movement == 0)
                throwDie();
            // With no square to choose, 0 is sent as the direction and the server moves the party
            // on.
            const int target = next.empty() ? 0 : nearest();
            ++visited[target];
            const SallyEventForwardApi reply = step(target);
            // Squares are counted anew on another board, so old visits would turn the walk away
            // from squares nobody has seen.
            if (reply.tempoedo->warp)
                visited.clear();
            transfers += reply.tempoedo->transfer_square_id > 0;
            // Without a scout there is no enemy on the square, and the next turn can begin.
            if (!reply.scout)
                continue;
            const BattleBattleApi battle = fight();
            mostGuests += battle.research->entry_sword_info.has_value();
            if (battle.finish->is_finish)
                return battle;
        }
        ADD_FAILURE() << "the field has no end";
        return {};
    }

    // Read by setting out, so a test chooses the field by changing it.
    int field = 1;
    std::vector<int> next;
    OrderedMap<int, int> costs;
    int movement = 0;
    std::map<int, int> visited;
    // Run on from field to field, which is why a test that plays both compares them with the
    // field's number or resets them.
    int transfers = 0, mostGuests = 0, finds = 0;
};

TEST_F(MineSurveyServer, BothFieldsCanBeSearchedToTheirEnd)
{
    begin("ferryman", "item 52 count=900");
    // Three refusals fix the order: no step before a companion is chosen, no companion who isn't
    // offered, and no second choice once one is made.
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "5"}})) << "nobody comes along yet";
    EXPECT_TRUE(isRefused("/sally/choosesword", {{"sword_id", "1"}}));
    post("/sally/choosesword", {{"sword_id", "41"}});
    EXPECT_TRUE(isRefused("/sally/choosesword", {{"sword_id", "29"}}));
    for (field = 1; field <= 2; ++field) {
        const BattleBattleApi last = playField();
        ASSERT_TRUE(last.research->settle_up);
        EXPECT_FALSE(last.research->settle_up->reward.empty());
        EXPECT_EQ(last.research->settle_up->boss_direction->scene.empty(), field == 2) << "it was told";
        EXPECT_EQ(transfers, field);
        EXPECT_EQ(mostGuests, field);
        // Takes the count and sets it back to 0, so that the second field must have finds of its
        // own.
        EXPECT_GT(std::exchange(finds, 0), 0);
        Player player = copyOfPlayer();
        EXPECT_EQ(MembersOf(player, 1).size(), 5u) << "the companion is gone";
    }
    post("/home/index");
    EXPECT_TRUE(HasSeenScene(copyOfPlayer(), 11003)) << "of whom nobody has asked";
}

TEST_F(MineSurveyServer, AMineIsWhereThePartyBeginsAgain)
{
    // Begins on square 8 with three mines still closed and six steps left, so square 10 can be
    // entered without a throw.
    begin("ferryman",
          R"(set MineSurvey {"stage": 2, "companion": 29, "checkpoint": {"square_id": 8, "journey": )"
          R"({"stage": 2, "movement": 6, "search": {"mines": [10, 13, 17], "opened": [1, 5, 8]}}}})"
          "\nsurvey 1");
    const auto resumed = post<SallyEventResumeApi>("/sally/eventresume");
    EXPECT_EQ(resumed.tempoedo->remain_mine_count, 3);
    // One number for each mine that is left. Finding the one on 10 takes a 2 away, and {2, 3}
    // remains.
    EXPECT_EQ(resumed.tempoedo->hints.Get(5), (std::vector {2, 2, 3}));
    EXPECT_FALSE(step(10).tempoedo->route.empty());
    const BattleBattleApi found = fight();
    EXPECT_TRUE(found.research->is_discovery_mine);
    EXPECT_EQ(found.research->remain_mine_count, 2);
    EXPECT_EQ(found.research->hints.Get(5), (std::vector {2, 3}));
    EXPECT_EQ(found.research->square.Get(10), int(BattleData::TILE_INTERRUPT));
    step(13);
    // The defeat on 13 sends the party home. It sets out again from 10, the mine it found last,
    // and not from the old checkpoint on 8; the steps it had left are gone.
    fight(false);
    setOut();
    EXPECT_EQ(copyOfPlayer().Get<Sortie>().square_id, 10);
    EXPECT_EQ(movement, 0);
}

TEST_F(MineSurveyServer, AStepThatPaysNoWayIsAddedToTheNextThrow)
{
    // Two steps are left on square 17. After the step to 18 none is shown, as what remains can't
    // pay for any way from there, but it isn't lost.
    begin("ferryman",
          R"(set MineSurvey {"stage": 2, "companion": 29, "checkpoint": {"square_id": 17, "journey": )"
          R"({"stage": 2, "movement": 2, "search": {"mines": [10, 13, 14], "opened": [1, 5, 6, 7, 8, 9, 17]}}}})"
          "\nitem 52 count=1\nsurvey 1");
    EXPECT_EQ(step(18).tempoedo->movement, 0) << "the nearest way takes two";
    fight();
    int most = 0;
    // Each throw works on a copy of its own and draws a different count of numbers beforehand. The
    // dice fall differently while the stored player keeps his one item and his remaining step.
    for (int before = 0; before < 50; ++before) { // other throws
        Player player = copyOfPlayer();
        for (int i = 0; i < before; ++i)
            player.Luck().Next();
        SallyShakeDiceApi reply;
        MineParty(player, player.Get<Sortie>()).ShakeDice(SurveyItem::EXTRA_DIE, reply);
        most = std::max(most, reply.movement);
    }
    // The highest of the throws has to include the step that was carried over.
    EXPECT_EQ(most, 7);
}

TEST_F(MineSurveyServer, WhoGoesHomeFromTheKeeperIsToldOfTheWaterGate)
{
    // The one mine, 14, is among the opened squares, so none is left to find and the keeper on 19
    // can be met at once.
    begin("ferryman",
          R"(set MineSurvey {"stage": 2, "companion": 29, "checkpoint": {"square_id": 14, "journey": )"
          R"({"stage": 2, "movement": 1, "search": {"mines": [14], "opened": [1, 5, 8, 11, 14]}}}})"
          "\nsurvey 1");
    step(19);
    fight();
    post("/sally/eventinterrupt");
    // Asked anew after going home, so the progress must have been stored and not just told in the
    // battle's reply.
    EXPECT_EQ(post<SallyApi>("/sally").event->research->progress_status, MineParty::WaterGate);
}

TEST_F(MineSurveyServer, WhoeverWasLedBeyondTheWaterGateIsBackThere)
{
    begin("ferryman", R"(set MineSurvey {"stage": 4, "companion": 29})");
    EXPECT_EQ(post<SallyApi>("/sally").event->research->progress_status, MineParty::WaterGate);
    // The stage shown isn't enough: the party must also be placed on a board where it can go on.
    setOut();
    EXPECT_FALSE(next.empty());
}

// Their price is the way over open squares; whoever can't pay any is shown all of them.
TEST_F(MineSurveyServer, OpenSquaresAreTheWayToTheOthers)
{
    begin("ferryman");
    const BoardPlan& board = GetBoard("event 110 1 2");
    MineSearch search {.mines = {16}, .opened = {1, 5, 7, 10}};
    // From 5 the closed neighbour 6 costs one step, and 13 costs three, by way of the open 7 and
    // 10. Square 16 has no price, as no chain of open squares leads up to it.
    const OrderedMap<int, int> prices = PricesFrom(board, search, 5);
    EXPECT_EQ(prices.Get(6), 1);
    EXPECT_EQ(prices.Get(13), 3);
    EXPECT_FALSE(prices.Contains(16));
    // The route leaves out the square it begins on and ends with the target, so its length equals
    // the price.
    EXPECT_EQ(RouteTo(board, search, 5, 13), (std::vector {7, 10, 13}));
    // With 16 opened no mine is left. The keeper on 19 then costs nothing, from 14 beside him as
    // well as from 5 far away.
    search.opened = {1, 5, 8, 11, 14, 16};
    EXPECT_EQ(PricesFrom(board, search, 14).Get(19), 0) << "the keeper comes when all mines are found";
    EXPECT_EQ(PricesFrom(board, search, 5).Get(19), 0);
    // Now 14 is closed, though the way from 16 to the keeper leads over it. The free way doesn't
    // ask for open squares as the paid ones do.
    search.opened = {1, 5, 7, 10, 13, 16};
    EXPECT_EQ(PricesFrom(board, search, 16).Get(19), 0);
    EXPECT_EQ(RouteTo(board, search, 16, 19), (std::vector {14, 19})) << "also over a square that is closed";
}

}
