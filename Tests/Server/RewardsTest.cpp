/*
 * Follows rewards from the deed to the store: missions are achieved by tallies and claimed by
 * request, and gifts are listed, filtered and taken out of the box. Missions are played by adding
 * to a tally, without the sortie or repair itself. Much depends on the clock, which the tests move
 * by hand to reach the next day or pass a deadline.
 */
#include "Server/Rules/Rewards.h"
#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Records/Trade/ReceiveApi.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

class Missions : public ServerTest {
protected:
    static constexpr int FIRST_VICTORY = 1, SECOND_PARTY = 9, DAILY_SORTIE = 101;

    MissionStatus statusOf(int inId) { return post<MissionIndexApi>("/mission/index").mission[inId].status; }
    bool claim(int inId)
    {
        const auto reply = post<AbstractMissionRewardApi>("/mission/reward", {{"mission_id", std::to_string(inId)}});
        // A mission that can't be claimed is told by the status in the reply and not by a refusal,
        // so a test can simply ask.
        return reply.reward_status == MissionRewardStatus::Succeeded;
    }
    void play(Tally inWhat)
    {
        edit([inWhat](Player& player) { AddTally(player, inWhat); });
    }
};

TEST_F(Missions, PayOnceAndOnlyTheDailyOnesReturn)
{
    begin("recruit");
    EXPECT_FALSE(claim(DAILY_SORTIE));
    play(Tally::Sorties);
    play(Tally::Victories);
    for (const int id : {FIRST_VICTORY, DAILY_SORTIE}) {
        EXPECT_TRUE(claim(id));
        // The second claim fails although the tally is still there, so the payment itself must be
        // remembered.
        EXPECT_FALSE(claim(id));
    }
    now += DAY;
    // A new day leaves the first victory paid for good, while the daily mission is open again and
    // needs a new sortie.
    EXPECT_EQ(statusOf(FIRST_VICTORY), MissionStatus::RewardReceived);
    EXPECT_EQ(statusOf(DAILY_SORTIE), MissionStatus::Order);
    play(Tally::Sorties);
    EXPECT_TRUE(claim(DAILY_SORTIE));
}

TEST_F(Missions, CountWhoeverIsStillThereInTheMorning)
{
    constexpr int ENTER_THE_CASTLE = 106;
    now = *ParseTime("2026-12-10 23:00:00");
    begin("recruit");
    EXPECT_TRUE(claim(ENTER_THE_CASTLE));
    // It is now one in the morning of the next day. The visit must count for that day although
    // nobody has logged in again.
    now += 2 * HOUR; // and the game was never closed
    EXPECT_EQ(statusOf(ENTER_THE_CASTLE), MissionStatus::Achieved);
}

TEST_F(Missions, CountTheOthersOfADayOnceTheyAreDone)
{
    constexpr int FIVE_OF_TODAY = 108;
    begin("recruit"); // who has entered the castle
    // Entering the castle is the first of the five. The four tallies add the others, and before
    // each of them the mission must still be open.
    for (const Tally tally : {Tally::Sorties, Tally::Forgings, Tally::Repairs, Tally::Duties}) {
        EXPECT_EQ(statusOf(FIVE_OF_TODAY), MissionStatus::Order);
        play(tally);
    }
    EXPECT_EQ(statusOf(FIVE_OF_TODAY), MissionStatus::Achieved);
}

TEST_F(Missions, OpenTheSecondParty)
{
    begin("newcomer", "cleared 1 2");
    EXPECT_TRUE(claim(SECOND_PARTY));
    EXPECT_EQ(copyOfPlayer().Get<Profile>().max_party, 2);
}

class GiftBoxPaths : public ServerTest {
protected:
    std::vector<int> typesListed(std::string inSort, std::string inOrder, std::string inItems, std::string inSwords)
    {
        std::vector<int> types;
        const Request::Values fields {
            {"sort_type", inSort}, {"order", inOrder}, {"item_type", inItems}, {"sword_type", inSwords}};
        // The types are collected in the order of the reply, so the lists below check the sorting
        // as well as the filter.
        for (const auto& [key, gift] : post<ReceiveListApi>("/receive/list", fields).receive)
            types.push_back(gift.item_type);
        return types;
    }
};

TEST_F(GiftBoxPaths, SortAndFilter)
{
    begin("veteran");
    EXPECT_EQ(typesListed("1", "1", "", ""), (std::vector {2, 1, 1, 1, 4, 5, 2, 3, 3}));
    // The sword filter 0 leaves out the two gifts of type 2, so seven of the nine remain.
    EXPECT_EQ(typesListed("2", "2", "", "0"), (std::vector {5, 4, 3, 3, 1, 1, 1}));
    EXPECT_EQ(typesListed("1", "1", "4,99", "0"), (std::vector {4, 3}));
}

TEST_F(GiftBoxPaths, ADeadlineStaysWhereItIs)
{
    begin("recruit", "gift 4 1 100");
    // The deadlines are compared as the texts the player sees. Reckoned from the time of the
    // request, they would be a day later in the second list.
    const auto deadlines = [this] {
        std::set<std::string> texts;
        for (const auto& [key, gift] :
             post<ReceiveListApi>("/receive/list", {{"sort_type", "1"}, {"order", "1"}}).receive)
            texts.insert(gift.limited_at);
        return texts;
    };
    const std::set<std::string> first = deadlines();
    now += DAY;
    EXPECT_EQ(deadlines(), first);
}

TEST_F(GiftBoxPaths, TakeLargeGiftsOfOlderCastlesApart)
{
    begin("recruit",
          R"(set GiftBox {"last_serial_id": 5, "gifts": [)"
          R"({"serial_id": 5, "item": {"item_type": 1, "item_id": 17, "item_num": 201}, "created_at": 1790000000}]})");
    int taken = 0;
    while (taken < 201) {
        const auto list = post<ReceiveListApi>("/receive/list", {{"sort_type", "1"}, {"order", "1"}});
        // The parts keep the age of the gift they came from: a year from its creation, not from
        // the day it was split.
        for (const auto& [serialId, gift] : list.receive)
            EXPECT_EQ(gift.limited_at, TimeText(1790000000 + YEAR));
        const std::string serialIds = Strings::Join(list.receive, ",", [](const auto& gift) { return gift.first; });
        // A round in which nothing can be taken ends the test here; the loop would otherwise run
        // forever.
        ASSERT_FALSE(post<ReceiveGetApi>("/receive/get", {{"serial_ids", serialIds}}).serial_ids.empty());
        // The held items are counted and removed to make room for the next round. With 99 at a
        // time, 201 need at least three.
        edit([&taken](Player& player) { taken += std::exchange(player.Get<Inventory>().items[17], 0); });
    }
    EXPECT_EQ(taken, 201);
}

TEST_F(GiftBoxPaths, GiveNothingWhenOneGiftHasExpiredAndNothingTwice)
{
    begin("recruit", "gift 4 1 100 expires=1d");
    const std::string expiring = std::to_string(copyOfPlayer().Get<GiftBox>().last_serial_id);
    now += 2 * DAY;
    // One of the two gifts is past its deadline, so the whole request yields nothing. The other
    // stays in the box and can be taken afterwards.
    const auto late = post<ReceiveGetApi>("/receive/get", {{"serial_ids", "1," + expiring}});
    EXPECT_TRUE(late.is_time_over);
    EXPECT_TRUE(late.serial_ids.empty());

    EXPECT_EQ(post<ReceiveGetApi>("/receive/get", {{"serial_ids", "1"}}).effect_sword_ids.size(), 1u);
    EXPECT_TRUE(isRefused("/receive/get", {{"serial_ids", "1"}}));
}

}
}
