/*
 * Walks a party through the event's boards square by square and checks gates, keys, lantern,
 * checkpoints and the event's end. setOut starts a sortie and go then follows a list of squares,
 * shaking dice when the movement is used up and winning the battles it meets. The latest replies
 * stay in step, battle and movement, which the tests read between two walks. setOut has to come
 * first, because go relies on the movement it stores.
 */
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// The locked castle, by somebody who knows the way.
class CastleSurveyServer : public ServerTest {
protected:
    CastleSurveyServer() { now = *ParseTime("2026-02-13 12:00:00"); }

    void setOut(int inField = 1)
    {
        movement = post<SallyEventSallyApi>("/sally/eventsally", eventForm(111, inField)).kumamoto->movement;
    }

    BattleBattleApi fight(bool inIsWon = true) { return conclude(battleThatIs(inIsWon)); }

    // Wins whatever waits there. 0: on, from where the gatekeeper has fallen.
    void go(std::initializer_list<int> inWay)
    {
        // A step to a square needs movement, so the dice are shaken when none is left, at the cost
        // of item 52, of which the tests hand out 900. Direction 0 leads on to the next board and
        // needs no dice. A reply with a scout means that a battle waits, and it is fought before
        // the next step.
        for (const int squareId : inWay) {
            if (movement == 0 && squareId != 0)
                movement = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", "52"}}).movement;
            step = post<SallyEventForwardApi>("/sally/eventforward", {{"direction", std::to_string(squareId)}});
            movement = step.kumamoto->movement;
            if (step.scout)
                battle = fight();
        }
    }

    // Both fields have the same middle ward.
    void takeAllKeys()
    {
        go({2, 5});
        EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "7"}})) << "it lies behind the gate";
        go({6});
        EXPECT_EQ(step.kumamoto->active_square_status, 2);
        EXPECT_EQ(step.kumamoto->square.Get(6), int(BattleData::TILE_DARK_GATE)) << "by which the game opens the rest";
        go({7, 8});
        EXPECT_EQ(battle.research->square.Get(8), int(BattleData::TILE_INTERRUPT));
        EXPECT_EQ(battle.kumamoto->key_possession_num, 1);
        go({7, 9, 10, 9, 12, 13, 14, 13});
        EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "17"}})) << "one key is missing";
        go({12, 16, 11});
        EXPECT_EQ(step.kumamoto->transfer_square_id, 11) << "by the secret door";
        go({16, 15, 17});
        EXPECT_EQ(battle.research->square.Get(17), int(BattleData::TILE_CHANGE_MAP));
        EXPECT_TRUE(battle.research->next.empty());
        go({0});
        EXPECT_EQ(step.kumamoto->warp->square_id, 1);
        EXPECT_FALSE(step.kumamoto->map_info->map.IsEmpty());
        EXPECT_EQ(step.kumamoto->lantern_status, 2);
    }

    // Both keep their last value: battle still holds an earlier fight when the latest square had
    // none.
    SallyEventForwardApi step;
    BattleBattleApi battle;
    int movement = 0;
};

TEST_F(CastleSurveyServer, FourKeysAndALanternLeadThroughBothFields)
{
    begin("veteran", "item 52 count=900");
    setOut();
    go({2, 4, 7, 9, 10});
    EXPECT_EQ(step.kumamoto->active_square_status, 1);
    takeAllKeys();
    // The lantern stands at 2 here. The battle on square 8 warns that it will soon drop, square 10
    // lowers it to 1, square 11 restores it to 2, and by square 14 it is at 0.
    go({2, 5, 6, 8});
    EXPECT_TRUE(battle.kumamoto->is_medi_boss_defeat);
    EXPECT_TRUE(battle.kumamoto->is_soon_lantern_status_down);
    go({10});
    EXPECT_EQ(step.kumamoto->lantern_status, 1) << "it has burnt down";
    go({11});
    EXPECT_EQ(battle.kumamoto->lantern_status, 2);
    EXPECT_EQ(post<SallyEventResumeApi>("/sally/eventresume").kumamoto->square_history.Get(1), std::vector {2});
    go({10, 12, 14});
    EXPECT_EQ(step.kumamoto->lantern_status, 0);
    go({2, 3, 4});
    EXPECT_TRUE(battle.finish->is_finish);
    EXPECT_FALSE(battle.research->settle_up->reward.empty());

    setOut(2);
    takeAllKeys();
    // The second field is finished at square 14, where the first went on to one more board with
    // squares 2, 3 and 4.
    go({2, 5, 6, 8, 10, 12, 14});
    EXPECT_FALSE(battle.research->settle_up->boss_direction) << "the stamps are the first field's";
    EXPECT_EQ(battle.scene.size(), 1u);
    EXPECT_TRUE(post<SallyApi>("/sally").event->field.Get(2).is_finish);
}

TEST_F(CastleSurveyServer, ATowerIsWhereABeatenPartyBeginsAgain)
{
    begin("veteran",
          R"(set CastleSurvey {"stage": 2})"
          "\nitem 52 count=900");
    setOut();
    go({2, 5, 6, 7, 8, 7, 9});
    // This step is made by hand because go would win the battle on square 10. After the defeat the
    // party starts from the tower on square 8, with no movement left over.
    if (movement == 0)
        movement = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", "52"}}).movement;
    post("/sally/eventforward", {{"direction", "10"}});
    fight(false);
    setOut();
    EXPECT_EQ(copyOfPlayer().Get<Sortie>().square_id, 8);
    EXPECT_EQ(movement, 0);
}

// The captive was freed by the first full survey. The fields' boards have other numbers, and the same squares.
TEST_F(CastleSurveyServer, WhoCameTooEarlyToTheBackGateGoesOnInTheFirstField_WhereNobodyIsLockedUp)
{
    begin("veteran",
          R"(set CastleSurvey {"field": 2, "stage": 3, "clears": 1, "checkpoint": )"
          R"({"square_id": 10, "journey": {"stage": 3, "done": [3, 6]}}})");
    // This replaces all cleared maps with a single one, too few for the second field. The
    // checkpoint carries over to the first: stage 3 is the last number of the board's name, and
    // the square is still 10.
    edit([](Player& player) { player.Get<Progress>().cleared_maps = {MapKey(4, 3)}; });
    EXPECT_EQ(post<SallyApi>("/sally").event->now_field, 1);
    const auto reply = post<SallyEventSallyApi>("/sally/eventsally", eventForm(111, 1));
    EXPECT_EQ(copyOfPlayer().Get<Sortie>().board, "event 111 1 3");
    EXPECT_EQ(reply.kumamoto->square_id, 10);
    EXPECT_EQ(reply.kumamoto->cutin_voice->sword_id, 86) << "the party's leader";
}

// Fourlock Castle closes on the 14th, and the next survey opens: nobody can go on in there, and the game must not offer
// it.
TEST_F(CastleSurveyServer, APartyIsBackWhenItsEventHasEnded)
{
    // The assignment also sets the clock, and closed falls at 01:00 on the 15th. The three cases
    // share one player, so each turns the clock back to opened and sets out again with the party
    // that the case before brought home.
    const Seconds opened = now = *ParseTime("2026-02-14 23:00:00"), closed = opened + 2 * HOUR;
    const auto isBack = [this](const std::string& inPath) {
        return post(inPath)["party"]["1"]["status"].Int() == int(PartyStatusType::Waiting);
    };
    begin("veteran");
    setOut();
    post("/sally/eventbreak");
    now = closed;
    EXPECT_TRUE(isBack("/home/index")) << "from a break";

    now = opened;
    setOut();
    now = closed;
    post("/sally/eventbreak");
    EXPECT_TRUE(isBack("/home/index")) << "from a break that began too late";

    now = opened;
    setOut();
    now = closed;
    // No break is posted in this case, so logging in after the end has to bring the party back.
    logIn();
    EXPECT_TRUE(isBack("/sally")) << "from a sortie that a restart has interrupted";
}

}
