/*
 * Checks the making of swords and soldiers, partly through requests and partly by drawing straight
 * from the recipes. The request tests look at refusals, the points earned by orders and the
 * tutorial, and read the reply or the stored player afterwards. The drawing tests repeat thousands
 * of draws on a copy of the player and compare what came, so they rest on chance and need their
 * large numbers.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Swords/ForgeApi.h"
#include "Scripts/Records/Swords/ProduceApi.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Recipes.h"
#include "Server/Rules/Rewards.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

class Forging : public ServerTest {
protected:
    // `insert` leaves keys alone that are already there, so whatever the caller passes wins over
    // the defaults. An order for slot 1 thus keeps its slot and gets the rest filled in.
    static Request::Values order(int inAmount, Request::Values inOthers = {})
    {
        const std::string amount = std::to_string(inAmount);
        inOthers.insert({{"slot_no", "2"},
                         {"charcoal", amount},
                         {"steel", amount},
                         {"coolant", amount},
                         {"file", amount},
                         {"consumable_id", "0"},
                         {"mileage_event_id", "0"}});
        return inOthers;
    }
    int charcoal() { return post<ForgeApi>("/forge").resource->charcoal; }
};

TEST_F(Forging, RefusesWhatWouldCostForNothing)
{
    begin("veteran", R"(set Profile {"max_sword": 105})");
    const std::string secretary = std::to_string(copyOfPlayer().Get<Profile>().secretary);
    // Taken before the refused requests, so that the comparison at the end shows that none of them
    // has cost charcoal.
    const int before = charcoal();
    // Many rows are an order of 50 with one field changed, so the refusal can be put down to that
    // field. A new row should keep to this, or it may be refused for another reason than the one
    // meant. The last row names a soldier whom the secretary carries.
    const std::pair<const char*, Request::Values> CASES[] {
        {"/forge/start", order(50, {{"slot_no", "1"}})},
        {"/forge/start", order(50, {{"slot_no", "5"}})},
        {"/forge/start", order(49)},
        {"/forge/start", order(50, {{"consumable_id", "3"}})},
        {"/forge/startmultiple", order(50, {{"consumable_id", "4"}})},
        {"/forge/startmultiple", order(50, {{"use_assist", "1"}})},
        {"/forge/complete", {{"slot_no", "1"}}},
        {"/forge/fastmultiple", {{"slot_no", "1"}}},
        {"/forge/dismantle", {{"serial_id", secretary}}},
        {"/produce/start", order(300)},
        {"/produce/continue", order(60, {{"consumable_id", "42"}})},
        {"/produce/destroy",
         {{"serial_ids", std::to_string(copyOfPlayer().Get<Army>().swords[std::stoi(secretary)].soldiers[0])}}},
    };
    for (const auto& [path, fields] : CASES)
        EXPECT_TRUE(isRefused(path, fields)) << path;
    EXPECT_EQ(charcoal(), before);
}

TEST_F(Forging, PointsBuyTheSwordAndWhatIsLeftBecomesHelpBills)
{
    now = *ParseTime("2026-12-31 12:00:00");
    begin("veteran", "item 7 count=30\nresources 20000");
    // The id is kept from before the turn of the year, so the order placed a day later still names
    // the old event and is answered as expired.
    const std::string eventId = std::to_string(post<ForgeApi>("/forge").mileage->mileage_event_id);
    const auto start = [&](const char* slot) {
        return *post<ForgeStartMultipleApi>(
                    "/forge/startmultiple",
                    order(350, {{"slot_no", slot}, {"consumable_id", "7"}, {"mileage_event_id", eventId}}))
                    .mileage;
    };
    // The starts build on each other. The first two each bring the exchanged item, the second for
    // 400 points with 0 left, and the third leaves 100.
    EXPECT_EQ(start("2").exchange->item->item_num, 1);
    const RMileage second = start("3");
    EXPECT_EQ(std::tuple(second.exchange->item->item_num, second.exchange->remove_point, second.point),
              std::tuple(2, 400, 0));
    EXPECT_EQ(start("4").point, 100);

    now += DAY;
    EXPECT_TRUE(start("4").is_expired);
    // The 100 points left over are converted into 2 bills when the forge is next opened. The
    // second request shows that this happens once, so opening the forge changes the player.
    EXPECT_EQ(post<ForgeApi>("/forge").mileage->convert->item->item_num, 2);
    EXPECT_FALSE(post<ForgeApi>("/forge").mileage->convert);
}

TEST_F(Forging, ABeginnerIsSparedTheRecipeOfTheMonth)
{
    now = *ParseTime("2026-12-31 12:00:00");
    begin("newcomer");
    EXPECT_EQ(post<ForgeApi>("/forge").mileage->mileage_event_id, 0);
    edit([](Player& player) {
        // An event id of 0 means that no recipe is offered. It becomes another number once the
        // first four maps of episode 1 are cleared.
        for (const int map : {1, 2, 3, 4})
            ClearMap(player, 1, map);
    });
    EXPECT_NE(post<ForgeApi>("/forge").mileage->mileage_event_id, 0);
}

TEST_F(Forging, TheTutorialGivesOneSwordHoweverOftenItIsAsked)
{
    begin("recruit");
    for (const char* const path :
         {"/tutorial/forge", "/tutorial/forge", "/tutorial/forgefinish", "/tutorial/forgefinish"}) {
        // Each path is posted twice with an hour in between, so the repeats come at a later time.
        // They must neither add a third sword nor change the count of 5 help bills.
        post(path, order(50, {{"slot_no", "1"}}));
        now += HOUR;
    }
    Player player = copyOfPlayer();
    EXPECT_EQ(player.Get<Army>().swords.Count(), 2u);
    EXPECT_EQ(CountItem(player, Item::HELP_BILL), 5);
}

TEST_F(Forging, RecipesDecideWhatComes)
{
    begin("recruit");
    Player player = copyOfPlayer();
    std::set<int> small, large, soldiers;
    // The many draws make it practically certain that even the rare types turn up, since the last
    // two expectations need ten different ones. The first recipe must give type 1 without
    // exception.
    for (int i = 0; i < 2000; ++i) {
        small.insert(SwordRow(DrawSword(player, {999, 999, 50, 999}, 0)).Type);
        large.insert(SwordRow(DrawSword(player, {600, 600, 600, 600}, 4)).Type);
        soldiers.insert(EquipRow(DrawSoldiers(player.Luck(), {150, 150, 100, 100}, 0).equipId).Type);
    }
    EXPECT_EQ(small, std::set {1});
    EXPECT_EQ(large.size(), 10u);
    EXPECT_EQ(soldiers.size(), 10u);
}

TEST_F(Forging, EachTabletIsWorthMoreAndTheGoldenOneBringsTheRarest)
{
    constexpr int LARGE_TABLET = 3, GOLDEN_TABLET = 4;
    begin("recruit");
    Player player = copyOfPlayer();
    // Counts how many of 4000 draws reach at least the given rarity. The comparison yields 0 or 1
    // and is added up.
    const auto count = [&](int bonus, int rarity) {
        int swords = 0;
        for (int i = 0; i < 4000; ++i)
            swords += SwordRow(DrawSword(player, {600, 600, 600, 600}, bonus)).Rarity >= rarity;
        return swords;
    };
    // Compares each bonus with the one below it, starting from 1 against none, so the order of
    // worth has to hold at each step.
    for (int bonus = 1; bonus <= GOLDEN_TABLET; ++bonus)
        EXPECT_GT(count(bonus, 3), count(bonus - 1, 3)) << bonus;
    // The golden one must bring over one and a half times as many of rarity 4 or more: if the
    // large one gives 100, more than 150 are needed. The wide gap keeps chance from deciding the
    // result.
    EXPECT_GT(count(GOLDEN_TABLET, 4), count(LARGE_TABLET, 4) * 3 / 2);
}

}
}
