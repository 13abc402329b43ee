/*
 * Walks whole visits through the palace and checks the grade, the rewards and the count of beaten
 * enemies that come out of them. A visit sets out, shakes the dice whenever no movement is left,
 * steps to the next square and fights if scouts report enemies there, until a battle finishes it.
 * The movement left is shared between setOut and visit and is taken anew from each reply. The
 * castle outlives a visit, so later visits depend on earlier ones.
 */
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// The palace that grades its visitors.
class PalaceSurveyServer : public ServerTest {
protected:
    PalaceSurveyServer() { now = *ParseTime("2026-02-11 12:00:00"); }

    void setOut() { movement = post<SallyEventSallyApi>("/sally/eventsally", eventForm(108)).jurakudai->movement; }

    BattleBattleApi fight(bool inIsWon)
    {
        BattleBattleApi battle = battleThatIs(inIsWon);
        Player player = copyOfPlayer();
        // The enemies are counted from the pending encounter, before the battle is concluded. A
        // victory reports them all as beaten, a defeat none.
        const size_t enemies = EnemyParty(player, PendingEncounter(player)).fighters.size();
        battle.result->enemy.emplace().retire = inIsWon ? int(enemies) : 0;
        return conclude(std::move(battle));
    }

    // All the way; the result is the last battle's.
    BattleBattleApi::RResearch visit(std::initializer_list<int> inWay, bool inIsWon = true)
    {
        setOut();
        for (const int squareId : inWay) {
            if (movement == 0)
                movement = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", "52"}}).movement;
            const auto step =
                post<SallyEventForwardApi>("/sally/eventforward", {{"direction", std::to_string(squareId)}});
            movement = step.jurakudai->movement;
            // Without a scout report there is nobody to fight on this square.
            if (!step.scout)
                continue;
            const bool isLast = squareId == LORD && step.jurakudai->layer_num == 2;
            const BattleBattleApi battle = fight(inIsWon || !isLast);
            if (battle.finish->is_finish)
                return *battle.research;
        }
        ADD_FAILURE() << "that way has no end";
        return {};
    }

    static constexpr int LORD = 14;
    int movement = 0;
};

TEST_F(PalaceSurveyServer, TheLongWayAndAVictoryMakeTheBestGrade)
{
    begin("veteran", "item 52 count=900");
    const auto quick = visit({3, 5, 8, 10, 12, 3, 5, 6, 8, 10, 12, 13, LORD});
    EXPECT_EQ(quick.settle_up->grade, 3);
    EXPECT_FALSE(quick.settle_up->reward.empty());
    EXPECT_EQ(quick.settle_up->scene_id.Get(1).size(), 1u);
    // This way has 13 squares like the first one, but leads over others and earns grade 2 instead
    // of 3. The best grade is 1.
    EXPECT_EQ(visit({2, 4, 7, 9, 12, 2, 4, 6, 7, 9, 11, 13, LORD}).settle_up->grade, 2);
    const auto lost = visit({2, 4, 5, 6, 11, 10, 9, 12, 2, 4, 6, 7, 9, 11, 13, LORD}, false);
    EXPECT_EQ(lost.settle_up->grade, 4);
    EXPECT_TRUE(lost.settle_up->scene_id.Get(1).empty()) << "it was told";
    // The halls begin anew, with those who fell in the gardens.
    const auto thorough = visit({2, 4, 5, 6, 8, 10, 9, 11, 13, LORD});
    EXPECT_EQ(thorough.sword_break_count, 53);
    EXPECT_EQ(thorough.settle_up->grade, 1);
    const auto& dice = thorough.settle_up->reward.back();
    // The last reward is two of item 52, the one visit shakes the dice with.
    EXPECT_EQ(std::pair(dice.item_id, dice.item_num), std::pair(52, 2));
    EXPECT_EQ(thorough.settle_up->scene_id.Get(3).size(), 1u);
}

TEST_F(PalaceSurveyServer, ThePartyThatRestsIsToldWithThoseItHasBeaten)
{
    begin("veteran");
    setOut();
    post("/sally/shakedice", {{"item_id", "0"}});
    ASSERT_TRUE(post<SallyEventForwardApi>("/sally/eventforward", {{"direction", "2"}}).scout);
    fight(true);
    post("/sally/eventbreak");
    // The count is read from the list after the break, so it must have been stored with the event.
    EXPECT_EQ(post<SallyApi>("/sally").event->research->sword_break_count, 3);
}

}
