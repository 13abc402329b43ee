/*
 * Plays event 113 through its requests: setting out, stepping to a square, booking the battle
 * there and, after a completed hand, choosing whether to go on. Each victory adds a card, the
 * cards form hands, and the hands make points that are settled when the sortie ends. The tests
 * follow the ways it can end, by the leader, a defeat, a return or a discard at home, and compare
 * the points settled. The fixture's helpers must be called in that order, as a battle needs a
 * square that has been entered.
 */
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/FlowerHands.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;

class FlowerCards : public ServerTest {
protected:
    // Sets the clock before the player is loaded, to a day on which event 113 is held.
    FlowerCards()
    {
        now = *ParseTime("2027-01-08 12:00:00");
        begin("gambler");
    }

    SallyEventSallyApi setOut(int inItemId = 0, int inFieldId = 1)
    {
        return post<SallyEventSallyApi>("/sally/eventsally", eventForm(113, inFieldId, inItemId));
    }

    SallyEventForwardApi forward(int inSquareId)
    {
        return post<SallyEventForwardApi>("/sally/eventforward", {{"direction", std::to_string(inSquareId)}});
    }

    // As a battle of that rank is booked. The pile's uppermost card is the first that is dealt.
    BattleBattleApi::RKoikoi fight(Rank inRank = Rank::A)
    {
        // Builds just enough of a battle to be booked: a rank and an empty party. `conclude` fills
        // in the card game's part, which is what gets returned.
        BattleBattleApi battle;
        battle.result.emplace().rank = inRank;
        battle.result->player.emplace().party.emplace();
        battle = conclude(std::move(battle));
        return *battle.koikoi;
    }

    bool isOut()
    {
        Player player = copyOfPlayer();
        return GetParty(player, 1).is_on_sortie;
    }
};

}

TEST_F(FlowerCards, OfACategoryTheBestHandCounts)
{
    const FlowerHands three({1, 9, 29}), four({1, 9, 29, 45}), strips({3, 15, 7, 19, 11, 23});
    EXPECT_TRUE(three.Records().Get(4).is_active && three.Records().Get(4).is_complete);
    EXPECT_TRUE(four.Records().Get(2).is_active);
    EXPECT_FALSE(four.Records().Get(4).is_active);
    // Adding card 45 makes hand 2 active and hand 4 inactive, and just the new hand counts as a
    // gain. Its `hand_point` of 3 differs from its `base_point` of 8, so the two mustn't be
    // confused.
    const auto gain = four.GainsSince(three);
    EXPECT_EQ(std::tuple(gain.Count(), gain.Get(2).base_point, gain.Get(2).hand_point), std::tuple(1u, 8, 3));

    // Hand 9 shows the first three cards in the order they were given and counts the other three
    // of the six as its addition. Hand 7 picks 3, 7 and 11 out of the same row.
    EXPECT_EQ(strips.Records().Get(9).card_ids, (std::vector {3, 15, 7}));
    EXPECT_EQ(strips.Records().Get(9).addition, 3);
    EXPECT_EQ(strips.Records().Get(7).card_ids, (std::vector {3, 7, 11}));
    EXPECT_EQ(strips.AddedToBy(35), (std::vector {8, 9}));
    EXPECT_EQ(three.AddedToBy(45), (std::vector {1, 2, 3})); // three lights have no place for a fourth
}

TEST_F(FlowerCards, AVictoryWinsTheChosenCard_AndThePlayerChoosesAfterAHand)
{
    const auto start = *setOut().koikoi;
    EXPECT_EQ(start.next, std::vector {2});
    EXPECT_EQ(start.remain_move_count, 8);
    EXPECT_EQ(start.map.Count(), 2u); // the road ahead, and the one that ends at the leader
    // Before any move, a square that isn't in `next` is refused, and so is a choice when no hand
    // has been made.
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "3"}}));
    EXPECT_TRUE(isRefused("/sally/koikoi", {{"type", "1"}}));

    EXPECT_EQ(forward(2).koikoi->remain_move_count, 7);
    // An enemy waits on the entered square, so there is nowhere to go until the battle is booked.
    EXPECT_TRUE(post<SallyEventResumeApi>("/sally/eventresume").koikoi->next.empty());
    const auto first = fight();
    EXPECT_EQ(first.add_cards->card_id, start.next_cards.Get(2).card_id);
    EXPECT_EQ(first.next, (std::vector {3, 4}));
    EXPECT_EQ(first.next_cards.Count(), 2u);

    // Blossoms are won already; the cup lies on the next square.
    edit([](Player& player) { player.Overwrite("FlowerCards", R"({"won": [9], "dealt": {"3": 34, "4": 2}})"); });
    forward(3);
    const auto hand = fight(Rank::S);
    // A completed hand stops the sortie: no squares or cards are offered, and a step forward is
    // refused until the choice is posted.
    EXPECT_TRUE(hand.is_koikoi && hand.next.empty() && hand.next_cards.IsEmpty());
    EXPECT_EQ(hand.complete_hands.Get(5).hand_point, 5);
    EXPECT_EQ(hand.hand_effects.Get(1), 30);
    EXPECT_EQ(hand.add_cards->bonus_card_ids.size(), 1u);
    EXPECT_TRUE(isRefused("/sally/eventforward", {{"direction", "5"}}));

    // Choosing type 2 ends the collecting. The way shrinks to one move, to square 16, without a
    // card to win there.
    const auto finish = post<SallyKoikoiApi>("/sally/koikoi", {{"type", "2"}});
    EXPECT_EQ(std::tuple(finish.remain_move_count, finish.next), std::tuple(1, std::vector {16}));
    EXPECT_TRUE(finish.next_cards.IsEmpty());
    EXPECT_FALSE(post<SallyEventResumeApi>("/sally/eventresume").koikoi->is_koikoi);

    forward(3); // whatever is sent, the way leads to the leader
    const auto boss = fight();
    EXPECT_EQ(boss.add_cards->card_id, 0);
    EXPECT_EQ(boss.settle_up->takeout->point, boss.point);
    EXPECT_EQ(boss.settle_up->takeout->enemy_point + boss.settle_up->takeout->hand_point, boss.point);
    EXPECT_FALSE(isOut());
    setOut(0, 2);
}

TEST_F(FlowerCards, ADefeatHalvesThePoints_ButNotThoseThatAnItemTriples)
{
    const auto loseWith = [&](int itemId) {
        // An item brings a first card at the start. Without one, `first_card_id` stays 0.
        const int firstCard = setOut(itemId).koikoi->first_card_id;
        EXPECT_EQ(firstCard != 0, itemId != 0);
        forward(2);
        fight();
        forward(3);
        const auto takeout = *fight(Rank::Lose).settle_up->takeout;
        return std::tuple(takeout.base_point, takeout.point);
    };
    // Both runs make 2 base points by one victory before the defeat. Without an item they are
    // halved to 1. With item 34 they are tripled to 6 and not halved.
    EXPECT_EQ(loseWith(0), std::tuple(2, 1));
    EXPECT_EQ(loseWith(34), std::tuple(2, 6));
    EXPECT_FALSE(isOut());
}

TEST_F(FlowerCards, GoingHomeBringsAllPointsAndTheirInstruments)
{
    // Starts at 39 so that the 2 points of a single victory make 41 and bring the first
    // instrument, item 25.
    edit([](Player& player) { player.Overwrite("FlowerCards", R"({"point": 39})"); });
    setOut();
    forward(2);
    fight();
    const auto settled = post<HomeDiscardEventApi>("/home/discardevent").koikoi->settle_up;
    EXPECT_EQ(std::tuple(settled->point, settled->reward.at(0).item_id), std::tuple(41, 25));
    EXPECT_EQ(CountItem(copyOfPlayer(), 25), 70);
    // The first discard has closed the sortie, so a second one finds nothing to settle and can't
    // pay twice.
    EXPECT_FALSE(post<HomeDiscardEventApi>("/home/discardevent").koikoi.has_value());
}

TEST_F(FlowerCards, WhoeverTurnsFromAnEnemyAtHomeIsBeaten)
{
    setOut();
    forward(2);
    fight();
    // Enters a square but books no battle. Discarding the sortie at home now counts as the defeat
    // would have, so 2 points become 1.
    forward(3);
    logIn();
    const auto takeout = *post<HomeDiscardEventApi>("/home/discardevent").koikoi->settle_up->takeout;
    EXPECT_EQ(std::tuple(takeout.base_point, takeout.point), std::tuple(2, 1));
}

TEST_F(FlowerCards, ASortieMayOutlastTheEvent)
{
    now = *ParseTime("2027-01-09 23:00:00");
    setOut();
    forward(2);
    // It is 01:00 on the 10th, after the event's end. The battle still deals the next cards, and
    // the return still settles the 2 points.
    now += 2 * HOUR;
    EXPECT_EQ(fight().next_cards.Count(), 2u);
    EXPECT_EQ(post<SallyEventReturnApi>("/sally/eventreturn").koikoi->settle_up->point, 2);
}

}
