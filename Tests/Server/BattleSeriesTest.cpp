/*
 * Plays sorties of event 104 through the local server's own requests: setting out, battles in a
 * row, changes of party, giving up and the settlement. The fixture logs in while the event is
 * open; setOut opens a sortie, and fight and winAll carry it on. A battle needs the encounter that
 * the setting out or the battle before has left, and settle_up in a reply marks the end. In
 * between, edit changes the stored player directly and copyOfPlayer takes a snapshot to compare
 * with.
 */
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Records/Swords/SupplyApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;

class BattleSeries : public ServerTest {
protected:
    BattleSeries()
    {
        // Has to come before the log-in, which looks at this time. The event is open now and over
        // at midnight of 6 February, a border that one test crosses.
        now = *ParseTime("2027-02-04 12:00:00");
        begin("sailor");
        logIn(); // which announces the event
    }

    // The reply's allout is dereferenced at once, so this is for sorties that are accepted. Tests
    // that expect a refusal spell out the request for isRefused.
    SallyEventSallyApi::RAllOut setOut(const std::string& inFieldId = "1", const std::string& inLayerId = "1",
                                       const std::string& inItemId = "0")
    {
        return *post<SallyEventSallyApi>("/sally/eventsally",
                                         {{"event_id", "104"},
                                          {"event_field_id", inFieldId},
                                          {"event_layer_id", inLayerId},
                                          {"party_no", "1"},
                                          {"item_id", inItemId}})
                    .allout;
    }

    // Against so strong an enemy: 1 is a sure victory, SURE_DEFEAT the contrary.
    static constexpr int SURE_DEFEAT = 3000;
    // Writes the difficulty into the stored encounter before it posts the battle, so a sortie with
    // an encounter has to be open. The party number comes from the sortie, which keeps the request
    // right after a change of party.
    BattleBattleApi fight(int inDifficulty = 1)
    {
        int partyNo = 0;
        edit([&](Player& player) {
            player.Get<Sortie>().encounter->difficulty = inDifficulty;
            // A sure defeat is also made a boss battle. With other difficulties |= leaves the
            // encounter's own mark as it was.
            player.Get<Sortie>().encounter->is_boss |= inDifficulty == SURE_DEFEAT;
            partyNo = player.Get<Sortie>().party_no;
        });
        return post<BattleBattleApi>("/battle/alloutbattle", {{"party_no", std::to_string(partyNo)}});
    }

    // Goes on until a reply carries the settlement and returns that last reply, so the caller
    // needs an open sortie.
    BattleBattleApi::RAllout winAll()
    {
        while (true) {
            const BattleBattleApi battle = fight();
            if (battle.allout->settle_up)
                return *battle.allout;
        }
    }

    ChangeBattlePartyApi change(int inPartyNo, int inItemId = 0)
    {
        return post<ChangeBattlePartyApi>(
            "/party/change_battle_party",
            {{"party_no", std::to_string(inPartyNo)}, {"item_id", std::to_string(inItemId)}});
    }

    SallyApi::REvent tab() { return *post<SallyApi>("/sally").event; }
};

}

TEST_F(BattleSeries, TheAnnouncedEnemyFights_AndAllIsPaidAtTheEnd)
{
    // Taken before the setting out, so that the experience in the settlement can be checked
    // against the whole series.
    const Player before = copyOfPlayer();
    SallyEventSallyApi::RAllOut start = setOut("1", "1", "108");
    EXPECT_EQ(start.point_up_item->num, 2);
    Maybe<ControllerBattle::RNext> next = start.next;
    int points = 0, rainbow = 0;
    for (int step = 1; step <= start.step_max; ++step) {
        const BattleBattleApi battle = post<BattleBattleApi>("/battle/alloutbattle", {{"party_no", "1"}});
        ASSERT_NE(battle.result->rank, Rank::Lose);
        // The enemy announced by the previous reply has to be the one met here, the same in each
        // place. next is replaced further down, after this comparison, so step 2 is held against
        // what step 1 announced.
        for (const auto& [order, enemy] : next->enemy->party)
            EXPECT_EQ(std::tuple(enemy.serial_id, enemy.sword_id, enemy.hp_max),
                      std::tuple(battle.enemy->party.Get(order).serial_id, battle.enemy->party.Get(order).sword_id,
                                 battle.enemy->party.Get(order).hp_max));
        const BattleBattleApi::RAllout& allout = *battle.allout;
        EXPECT_GE(allout.get_point, 1);
        points += allout.get_point + allout.sword_bonus_point + allout.equip_break_point;
        EXPECT_EQ(allout.point_total, points);
        if (battle.water_battle) {
            // Each comparison adds 0 or 1, so this counts the drops equal to 2 in the last water
            // turn. The gauge must come to at least that sum.
            for (const auto& [serialId, drop] : battle.water_battle->turn.back().enemy_drop)
                rainbow += (drop.soldier1 == 2) + (drop.soldier2 == 2) + (drop.soldier3 == 2);
        }
        next = allout.next;
        if (step < start.step_max) {
            EXPECT_FALSE(allout.settle_up);
            continue;
        }

        const ControllerAllout::RSettleUp& paid = *allout.settle_up;
        EXPECT_TRUE(allout.is_finish);
        // The rate of 2 comes from item 108, and a finished sortie is paid at 150 percent. With
        // 100 points collected that is 200 and half of it again, 300, which is points * 2 +
        // points.
        EXPECT_EQ(std::tuple(paid.point_up_rate, paid.takeout->bonus_rate, paid.takeout->point),
                  std::tuple(2, 150, points * 2 + points));
        EXPECT_EQ(paid.point, paid.takeout->point);
        ASSERT_EQ(paid.player->party.size(), 1u);
        EXPECT_EQ(paid.player->party.front().slot.Count(), 6u);
        for (const auto& [place, slot] : paid.player->party.front().slot) {
            Player then = before, present = copyOfPlayer();
            EXPECT_EQ(slot.exp, GetSword(present, slot.serial_id).exp);
            // Taking both gains off the final experience has to lead back to the value before the
            // sortie, so the settlement covers all its battles and not just the last one.
            EXPECT_EQ(slot.exp - slot.get_exp - slot.get_bonus_exp, GetSword(then, slot.serial_id).exp);
        }
        EXPECT_FALSE(paid.reward.empty());
    }
    EXPECT_EQ(tab().now_field, 2);
    EXPECT_GE(tab().allout->gauge, rainbow);
    EXPECT_TRUE(isRefused("/battle/alloutbattle", {{"party_no", "1"}}));
}

TEST_F(BattleSeries, PartiesTakeTurns_AndOneThatHandedOverHasToBeCalled)
{
    using enum ControllerAllout::PartyChangeStatus;
    setOut();
    EXPECT_TRUE(isRefused("/party/change_battle_party", {{"party_no", "4"}})) << "it is on an expedition";
    fight();
    const ChangeBattlePartyApi first = change(2);
    // Party 1 has handed over and can't simply return; it takes the item below to call it back.
    // Calling it then shuts out party 2 in the same way.
    EXPECT_EQ((std::array {first.party.Get(1), first.party.Get(2), first.party.Get(3), first.party.Get(4)}),
              (std::array {Impossible, Possible, Possible, PartyEmpty}));
    EXPECT_TRUE(isRefused("/party/change_battle_party", {{"party_no", "1"}}));
    const ChangeBattlePartyApi called = change(1, ItemData::ID_PARTY_RESURRECTION);
    EXPECT_EQ(called.party_reset_item->num, 2);
    EXPECT_EQ(called.party.Get(2), Impossible);

    change(3);
    fight();
    const auto settled = post<SallyEventReturnApi>("/sally/eventreturn");
    // Parties 1, 2 and 3 have all been in the field, but just 1 and 3 fought a battle.
    EXPECT_EQ(settled.allout->settle_up->player->party.size(), 2u) << "the second has never fought";
    Player player = copyOfPlayer();
    // The settlement has to free those that handed over as well as the one that was in the field
    // last.
    for (const int partyNo : {1, 2, 3})
        EXPECT_TRUE(IsReady(player, partyNo));
}

TEST_F(BattleSeries, WhoWasBeatenSitsOutUntilProvisionsHelp)
{
    setOut();
    int beaten = 0;
    // The members are counted from 0 and the slots from 1, so members[2] is the sword in slot 3
    // below.
    edit([&](Player& player) {
        beaten = GetParty(player, 1).members[2];
        player.Get<Sortie>().beaten = {beaten};
    });
    const auto resumed = post<SallyEventResumeApi>("/sally/eventresume");
    EXPECT_TRUE(resumed.party.Get(1).slot.Get(3).deadly_flg);
    EXPECT_FALSE(resumed.is_encount);
    EXPECT_TRUE(resumed.allout->next->enemy);
    // Fights the next battle of the same sortie and looks for the beaten sword among those who
    // took part. Each call uses up a battle, so the order of the two checks matters.
    const auto hasFought = [&] {
        const BattleBattleApi battle = fight();
        return std::ranges::any_of(battle.player->party,
                                   [&](const auto& entry) { return entry.second.serial_id == beaten; });
    };
    EXPECT_FALSE(hasFought());
    post("/supply/repair", {{"party_no", "1"}, {"consumable_id", "22"}});
    EXPECT_TRUE(hasFought());
}

TEST_F(BattleSeries, ADefeatSettlesTheSortie)
{
    setOut();
    const BattleBattleApi battle = fight(SURE_DEFEAT);
    ASSERT_EQ(battle.result->rank, Rank::Lose);
    // A lost sortie is settled but not finished: it is paid at the plain 100 percent, and there is
    // nothing left to resume.
    EXPECT_FALSE(battle.allout->is_finish);
    EXPECT_EQ(battle.allout->settle_up->takeout->bonus_rate, 100);
    EXPECT_TRUE(isRefused("/sally/eventresume"));
}

TEST_F(BattleSeries, OneThatIsOpenWhenTheEventEndsIsPaidInFull)
{
    now = *ParseTime("2027-02-05 23:00:00");
    int battles = setOut().step_max, exp = 0;
    BattleBattleApi battle;
    while (battles-- > 0) {
        battle = fight();
        exp += battle.result->player->get_exp;
        // From the second battle on, the event is over. The battles still have to be accepted, and
        // their experience has to be in the sum that is settled.
        now = *ParseTime("2027-02-06 00:00:00");
    }
    ASSERT_TRUE(battle.allout->settle_up);
    EXPECT_EQ(battle.allout->settle_up->player->get_exp, exp);
}

TEST_F(BattleSeries, GivenUpAtHomeItIsSettledThere_ButNotBeforeItsFirstBattle)
{
    setOut();
    // Without a battle there is nothing to settle. The second sortie has one behind it, and giving
    // it up brings points and the six swords.
    EXPECT_FALSE(post<HomeDiscardEventApi>("/home/discardevent").allout->settle_up);
    setOut();
    fight();
    const auto settled = post<HomeDiscardEventApi>("/home/discardevent");
    EXPECT_EQ(settled.sword.Count(), 6u);
    EXPECT_EQ(std::tuple(settled.allout->field_id, settled.allout->base_field_id), std::tuple(1, 1));
    EXPECT_GT(settled.allout->point, 0);
}

TEST_F(BattleSeries, VictoriesOpenSpecialFields_AndShellfishTheBonusStage)
{
    // Asks the server anew at each call, because the field on offer changes with every setting out
    // and result below.
    const auto special = [&] { return tab().allout->mode_change_field.Get(1); };
    for (const char* const field : {"1", "2", "3"}) {
        EXPECT_EQ(special().ran_field_id, 0) << "it would be too hard";
        setOut(field);
        winAll();
    }
    EXPECT_EQ(special().ran_field_id, 5);
    EXPECT_TRUE(special().is_appear);
    // Field 6 is refused as long as 5 is the one on offer.
    EXPECT_TRUE(isRefused("/sally/eventsally",
                          {{"event_id", "104"}, {"event_field_id", "6"}, {"event_layer_id", "1"}, {"party_no", "1"}}));
    // Setting out takes the special field off the map. A victory moves the offer on from 5 to 6,
    // and a defeat in 6 drops it back to 5.
    setOut("5");
    EXPECT_FALSE(special().is_appear);
    winAll();
    EXPECT_EQ(special().ran_field_id, 6);
    setOut("6");
    fight(SURE_DEFEAT);
    EXPECT_EQ(special().ran_field_id, 5);

    EXPECT_TRUE(isRefused("/sally/eventsally",
                          {{"event_id", "104"}, {"event_field_id", "1"}, {"event_layer_id", "2"}, {"party_no", "1"}}));
    // Layer 2 was refused a moment ago; a gauge of 12 opens it. Entering takes 10 and leaves 2,
    // has a single step, and uses none of the passes.
    edit([](Player& player) { player.Overwrite("BattleSeries", R"({"gauge": 12})"); });
    const int passes = tab().cost->rest;
    EXPECT_EQ(std::tuple(setOut("1", "2").step_max, tab().allout->gauge, tab().cost->rest), std::tuple(1, 2, passes));
    EXPECT_TRUE(winAll().is_finish);
}

}
