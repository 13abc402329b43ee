/*
 * Plays event 109 through the server's requests and steers the party towards the walking boss or,
 * without him, to what leads onward. Each reply's open squares, square categories, remaining
 * movement and boss flag are kept in the fixture, where choosing the next square reads them. So a
 * test sets out first, then steps while no encounter is pending and fights when one is. One test
 * leaves the requests aside and moves the boss over a board directly.
 */
#include "Engine/Core/Ranges.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Prowler.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// The survey with the boss who walks, played by somebody who goes straight for what is next.
class TideSurveyServer : public ServerTest {
protected:
    using Tile = BattleData;
    using Move = ControllerResearchTosa::RTagEnemyMove;

    TideSurveyServer() { now = *ParseTime("2027-01-16 12:00:00"); }

    void setOut(int inField = 1) { look(*post<SallyEventSallyApi>("/sally/eventsally", eventForm(109, inField)).tosa); }

    // Takes any reply block with these four members. It replaces the whole state and merges
    // nothing, so squares of an earlier reply can't linger.
    void look(const auto& inBlock)
    {
        next = inBlock.next;
        categories = inBlock.square;
        movement = inBlock.movement;
        hasBoss = bool(inBlock.tag_enemy_info);
    }

    // The first square with this category. 0 means that there is none, which lets goal use the
    // result as a condition.
    int squareOf(int inCategory) const
    {
        const auto square = Find(categories, inCategory, [](const auto& entry) { return entry.second; });
        return square ? square->first : 0;
    }

    int goal() const
    {
        // The order is the priority: the boss who walks comes before the square that triggers him,
        // and that before the way to another map. The final boss square counts only when none of
        // these is on the map.
        for (const int category : {Tile::TILE_CATEGORY_TAG_ENEMY, Tile::TILE_ENEMY_TRIGGER_BOSS, Tile::TILE_CHANGE_MAP})
            if (const int square = squareOf(category))
                return square;
        return squareOf(Tile::TILE_BOSS);
    }

    // One of the squares in next that lie nearest to the goal.
    int chooseSquare()
    {
        // A breadth-first search backwards from the goal, so ways is sorted by distance. If 9 is
        // the goal, 7 and 8 lead to it and 5 leads to 7, ways becomes 9, 7, 8, 5, and of the open
        // squares 5 and 8 the choice is 8.
        const std::vector<BoardPlan::Square>& squares = GetBoard(sortie().board).squares;
        std::vector<int> ways {goal()};
        // The list grows while it is walked, so this needs an index and a fresh size each time; an
        // iterator would become invalid. It ends because a square goes in only once, even where
        // the board has a circle.
        for (size_t i = 0; i < ways.size(); ++i) {
            for (const BoardPlan::Square& place : squares) {
                if (Contains(place.next, ways[i]))
                    AddOnce(ways, place.id);
            }
        }
        for (const int way : ways) {
            if (Contains(next, way))
                return way;
        }
        // Reached when no open square leads to the goal, or when there is no goal at all. next
        // must not be empty here.
        return next.front();
    }

    void step()
    {
        // Movement left over from the last reply is used up before the dice are shaken again.
        if (movement == 0)
            movement = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", "52"}}).movement;
        const auto reply = post<SallyEventForwardApi>(
            "/sally/eventforward", {{"direction", std::to_string(chooseSquare())}, {"use_item_id", "0"}});
        const SallyEventForwardApi::RTosa& block = *reply.tosa;
        // look sets the flag from whatever block it gets, so the old value is put aside first and
        // restored afterwards.
        const bool hadBoss = hasBoss;
        look(block);
        hasBoss = hadBoss; // only the other replies tell
        // After a warp the categories must be those of the new board. They have to be in place
        // before watchBoss, which looks the boss up in them.
        if (block.warp) {
            EXPECT_EQ(block.warp->square_id, 1);
            categories = block.warp->square;
        }
        watchBoss(block.tag_enemy_move);
    }

    // A fair fight would depend on luck.
    const BattleBattleApi::RResearch& fight()
    {
        // Works on the members of party 1 and heals after raising the level, so that they enter
        // the battle at full strength for level 99.
        edit([](Player& player) {
            for (Sword* const sword : MembersOf(player, 1)) {
                sword->level = 99;
                Heal(player, *sword);
            }
        });
        // The reply is kept in a field because the caller gets a reference into it, which is good
        // until the next fight. movement isn't touched and stays as the last step left it.
        battle = post<BattleBattleApi>("/battle/battle", {{"formation_id", "1"}});
        next = battle.research->next;
        categories = battle.research->square;
        hasBoss = bool(battle.research->tag_enemy_info);
        watchBoss(battle.research->tag_enemy_move);
        return *battle.research;
    }

    // Expects categories to be up to date already. No move may end on the party's own square, and
    // the map must show the boss where his last move ended.
    void watchBoss(const std::vector<Move>& inMoves)
    {
        for (const Move& move : inMoves) {
            EXPECT_NE(move.square_id, sortie().square_id);
            EXPECT_TRUE(move.enemy_info);
        }
        if (!inMoves.empty())
            EXPECT_EQ(squareOf(Tile::TILE_CATEGORY_TAG_ENEMY), inMoves.back().square_id);
    }

    // A snapshot by value: it has to be fetched anew after each request, and changing it changes
    // nothing on the server.
    Sortie sortie() { return copyOfPlayer().Get<Sortie>(); }
    size_t partySize()
    {
        Player player = copyOfPlayer();
        return MembersOf(player, 1).size();
    }

    std::vector<int> next;
    OrderedMap<int, int> categories;
    int movement = 0;
    bool hasBoss = false;
    BattleBattleApi battle;
};

TEST_F(TideSurveyServer, LeadsOverThreeBoardsPastTheBossToHisMaster)
{
    begin("shorewalker", "item 52 count=900");
    // The same player surveys both fields in turn, so the guest who joined in the first isn't met
    // as a newcomer in the second.
    for (const int field : {1, 2}) {
        setOut(field);
        int newcomers = 0, appearances = 0;
        for (int steps = 0; sortie().kind != SortieKind::None; ++steps) {
            // Ends the test if the survey never finishes.
            ASSERT_LT(steps, 900);
            if (!sortie().encounter) {
                step();
                continue;
            }
            // Has to be read before the fight, which overwrites the flag; only a change from
            // absent to present counts as an appearance.
            const bool hadBoss = hasBoss;
            const auto& block = fight();
            appearances += !hadBoss && hasBoss;
            if (!block.entry_sword_info)
                continue;
            ++newcomers;
            const auto& guest = block.entry_sword_info->sword.begin()->second;
            EXPECT_EQ(guest.status, SwordStatus::Temporary);
            EXPECT_TRUE(battle.player->party.Get(6).is_temporary);
            EXPECT_EQ(battle.result->player->party->slot.Get(6).get_exp, 0);
            // Five set out, and the guest is the sixth.
            EXPECT_EQ(partySize(), 6u);
            Player player = copyOfPlayer();
            // The guest is among the army's swords but CountSwords leaves him out, hence the one
            // more.
            EXPECT_EQ(CountSwords(player) + 1, int(player.Get<Army>().swords.Count())) << "he takes no place";
        }
        EXPECT_EQ(newcomers, field == 1 ? 1 : 0);
        EXPECT_EQ(appearances, 1);
        EXPECT_EQ(partySize(), 5u);
        // battle still holds the reply of the last fight, the one that ended the survey. The guest
        // has left by then.
        ASSERT_TRUE(battle.research->settle_up);
        EXPECT_EQ(battle.research->settle_up->reward.size(), 1u);
        EXPECT_TRUE(battle.research->settle_up->boss_direction);
        EXPECT_EQ(battle.research->view_sword_id != 0, field == 1);
    }
}

TEST_F(TideSurveyServer, ARestartFindsTheBossWhereHeWas)
{
    begin("netmaker", "item 52 count=900");
    setOut();
    EXPECT_EQ(categories.Get(sortie().square_id), int(Tile::TILE_INTERRUPT));
    const int before = squareOf(Tile::TILE_CATEGORY_TAG_ENEMY);
    // Without this, a boss missing both before and after would compare as 0 and 0 and pass.
    ASSERT_NE(before, 0);
    logIn();
    look(*post<SallyEventResumeApi>("/sally/eventresume").tosa);
    EXPECT_TRUE(hasBoss);
    EXPECT_EQ(squareOf(Tile::TILE_CATEGORY_TAG_ENEMY), before);
}

TEST_F(TideSurveyServer, EachTrapStopsTheBossAndWearsHimOut)
{
    begin("netmaker");
    const BoardPlan& board = GetBoard("event 109 1 3");
    Chance luck {7};
    // Two movements, and each trap takes one: the same boss is passed to every call, so he has 1
    // left after the first round and 0 after the second.
    Prowler boss {.square_id = 6, .movement = 2};
    for (const int movement : {1, 0}) {
        // With a trap on every square but his own, he meets one at his first step, whichever way
        // he turns.
        for (const BoardPlan::Square& square : board.squares) {
            if (square.id != boss.square_id)
                AddOnce(boss.traps, square.id);
        }
        const std::vector<Move> way = Prowl(board, boss, 10, {}, luck);
        ASSERT_EQ(way.size(), 2u);
        EXPECT_EQ(way.back().before_square_category, int(Tile::TILE_TRAP));
        EXPECT_EQ(way.back().enemy_info->movement, movement);
    }
    // The list has one entry even when he stays where he is; a step into a trap adds the second.
    EXPECT_EQ(Prowl(board, boss, 10, {}, luck).size(), 1u) << "he can't move any more";
}

TEST_F(TideSurveyServer, OnlyFiveMayGoAtFirst)
{
    // The prepared party has five members already, so this sword makes six.
    begin("shorewalker", "sword 5 party=1");
    EXPECT_TRUE(isRefused("/sally/eventsally", eventForm(109)));
}

// The first field comes again until the Age of Maples is cleared. He has lived in the castle since its first full
// survey.
TEST_F(TideSurveyServer, WhoHasComeToStayGoesAlongLikeAnyOther)
{
    // One sword leaves the party and number 73 takes the place, so there are still five.
    begin("shorewalker", "change 54 party=0\nsword 73 party=1\nset TideSurvey {\"stage\": 2, \"clears\": 1}");
    edit([](Player& player) { player.Get<Progress>().cleared_maps = {MapKey(4, 3)}; });
    EXPECT_TRUE(post<SallyApi>("/sally").event->restrict_sword->empty());
    setOut();
    while (!sortie().encounter)
        step();
    fight();
    // Nobody joined in the fight, since the one who would have come is in the party already.
    EXPECT_EQ(partySize(), 5u);
}

}
