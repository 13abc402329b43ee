/*
 * Drives the furniture shop, the seasonal exchange and the throwing of beans through posts to the
 * server, with the fixture's clock deciding day and season. Each test begins with a named sample
 * player, changed by a few script lines, and then compares replies and refusals. What one post has
 * booked is still there for the next, so the order of the calls matters.
 */
#include "Scripts/Records/Castle/FurnitureApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

using FurnitureServer = ServerTest;

TEST_F(FurnitureServer, RefusesWhatThePlayerCannotHave)
{
    // Entry 2 costs 800 of the 1000, which leaves 200. It is bought before the refusals are tried,
    // so that entry 3 is too dear.
    begin("newcomer", "set Inventory {\"money\": 1000}\nitem 2001 count=10");
    post("/furniture/buy", {{"furniture_shop_id", "2"}});
    const std::pair<const char*, Request::Values> refused[] {
        {"/furniture/setting", {{"furniture_id", "3"}, {"set", "1"}}},          // not owned
        {"/furniture/buy", {{"furniture_shop_id", "3"}}},                       // too dear
        {"/furniture/buy", {{"furniture_shop_id", "8"}}},                       // not for sale
        {"/furniture/buyseason", {{"season_id", "1"}, {"exchange_id", "1"}}},   // no room
        {"/furniture/buyseason", {{"season_id", "1"}, {"exchange_id", "111"}}}, // one crop is lacking
        {"/home/throwbean", {}},                                                // in another room
        {"/home/settanzaku", {{"tanzaku_id", "1"}}},
        {"/tutorial/update", {{"tutorial", "7"}}},
    };
    for (const auto& [path, fields] : refused)
        EXPECT_TRUE(isRefused(path, fields)) << path;

    // Still 200 here means that none of the refused posts has taken money on its way out.
    const auto index = post<FurnitureApi>("/furniture/index");
    EXPECT_EQ(index.money, 200);
    EXPECT_FALSE(index.shop.Find(2));
    EXPECT_FALSE(index.exchange_list.Find(1));
}

TEST_F(FurnitureServer, SellsARoomOnceAndOnlyInItsSeason)
{
    begin("veteran", "item 2101 count=100");
    EXPECT_TRUE(isRefused("/furniture/buy", {{"furniture_shop_id", "2"}}));
    post("/furniture/buyseason", {{"season_id", "1"}, {"exchange_id", "101"}});
    EXPECT_TRUE(isRefused("/furniture/buyseason", {{"season_id", "1"}, {"exchange_id", "101"}}));
    now = *ParseTime("2027-03-15 01:00:00");
    logIn();
    EXPECT_FALSE(post<FurnitureApi>("/furniture/index").exchange_list.Contains(102));
    // An offer of a past season gets an answer of its own, distinct from a plain refusal.
    EXPECT_TRUE(isOutOfDate("/furniture/buyseason", {{"season_id", "1"}, {"exchange_id", "102"}}));
}

TEST_F(FurnitureServer, GivesBeansOnceADay)
{
    begin("newcomer", R"(set Collection {"rooms": [11], "room": 11})");
    const auto beans = [this] {
        return post<HomeIndexApi>("/home/index").furniture_effect->throw_bean->item.Get(2101);
    };
    EXPECT_EQ(beans(), 10);
    post("/home/throwbean");
    EXPECT_EQ(beans(), 0);
    EXPECT_TRUE(isRefused("/home/throwbean"));
    // The day alone brings the beans back; no new login is needed.
    now += DAY;
    EXPECT_EQ(beans(), 10);
}

}
}
