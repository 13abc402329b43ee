/*
 * Moves the clock and checks what the trade pages offer, sell and refuse at that moment. Each test
 * prepares a player with just the goods it needs, sets the time where it matters, sends requests
 * and compares the replies or the player's belongings with what was expected. The seasons, the
 * cellars and the shop's tabs all follow from the same clock, so they are checked side by side.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Trade/ExchangeApi.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Server/Core/MasterFiles.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

constexpr int KEY = 31, REFILL_TAG = 3402;

class TradeTest : public ServerTest {
protected:
    // Positions are separated by commas and count from 0; the room is always the first.
    TreasureboxOpenApi open(const std::string& inPlaces)
    {
        return post<TreasureboxOpenApi>("/trade/treasureboxopen", {{"room_id", "1"}, {"position_ids", inPlaces}});
    }
    // In the tables that a game would download now.
    void expectDatesAround(const std::vector<int>& inSeasons)
    {
        const JsonValue tables = MasterFiles::Decode(MasterFiles::Get("en", "m_" + MasterFiles::NameAt(now)));
        const MasterRows rows(SeasonMaster::Record(), sizeof(SeasonMaster), tables["SeasonMaster"].Text());
        for (size_t i = 0; i < rows.Count(); ++i) {
            const auto& season = *reinterpret_cast<const SeasonMaster*>(rows.At(i));
            // Checks both directions: a listed season must be running by the table's dates, and
            // one that isn't listed must not be.
            EXPECT_EQ(IsBetween(now, season.StartAt, season.ExchangeEndAt), Contains(inSeasons, season.SeasonId))
                << season.SeasonId << " from " << season.StartAt;
        }
    }
    std::set<int> tabsThatSell(int inItemId)
    {
        // Several rows of one event count once, and the set stays empty when no tab sells the
        // item.
        std::set<int> eventIds;
        const auto offer = post<AbstractShopApi>("/shop/kindbyconsumable", {{"consumable_id", Format("{}", inItemId)}});
        for (const auto& [id, row] : offer.shop)
            eventIds.insert(row.event_id);
        return eventIds;
    }
};

TEST_F(TradeTest, TheCalendarComesRoundEveryYear)
{
    struct Day {
        const char* time;
        std::vector<int> seasons, crops;
        int limitedExchange;
        std::set<int> tabsWithKeys; // the event that has the shop's tab; none while the cellars are closed
        std::vector<int> banners;   // of the calendar
    };
    // The first two days are one second apart: at midnight season 4 goes and the cellars open with
    // the tab of event 2. The later ones include a leap day and a year far ahead, since the
    // calendar must go on by itself.
    const Day days[] {
        {"2026-12-09 23:59:59", {1, 4}, {2001, 2002}, 1, {}, {6, 8, 9}},
        {"2026-12-10 00:00:00", {1}, {2001, 2002}, 1, {2}, {2, 6, 8, 9}},
        {"2027-01-31 23:59:59", {1}, {2001, 2002}, 0, {116}, {1116, 2, 8, 9}},
        {"2027-03-01 00:00:00", {1, 2}, {2003, 2004}, 0, {}, {1122, 8, 9}},
        {"2027-06-25 12:00:00", {}, {}, 5, {1}, {1001, 2, 6, 9}},
        {"2028-02-29 12:00:00", {1}, {2001, 2002}, 0, {116}, {1116, 2, 8, 9}},
        {"2041-08-10 12:00:00", {3}, {2005, 2006}, 3, {2}, {2, 6, 8, 9}},
    };
    begin("veteran", R"(set HomeBanners {"chosen": []})");
    for (const Day& day : days) {
        SCOPED_TRACE(day.time);
        now = *ParseTime(day.time);
        const auto trade = post<TradeTopApi>("/trade");
        // Compared as vectors, so the order in which the page lists them counts too.
        std::vector<int> seasons, banners;
        for (const auto& [id, offers] : trade.season_exchange_list)
            seasons.push_back(id);
        const auto home = post<HomeIndexApi>("/home/index");
        for (const auto& banner : home.mini_banner->banner)
            banners.push_back(banner.mini_banner_id);
        const auto exchange = post<ExchangeIndexApi>("/exchange/index");

        EXPECT_EQ(seasons, day.seasons);
        expectDatesAround(seasons);
        EXPECT_EQ(CropsInSeason(now), day.crops);
        // 0 stands for no limited exchange at all.
        EXPECT_EQ(exchange.limited ? exchange.limited->exchange_id : 0, day.limitedExchange);
        // The cellars must be open exactly when some tab sells keys, or the player could buy what
        // he can't use.
        EXPECT_EQ(bool(trade.treasurebox), !day.tabsWithKeys.empty());
        EXPECT_EQ(tabsThatSell(KEY), day.tabsWithKeys);
        EXPECT_EQ(tabsThatSell(REFILL_TAG), day.tabsWithKeys);
        EXPECT_EQ(banners, day.banners);
    }
}

TEST_F(TradeTest, WhatCannotBeHadIsRefusedAndCostsNothing)
{
    constexpr const char *SEASON = "/trade/buyseason", *OPEN = "/trade/treasureboxopen", *EXCHANGE = "/exchange/buy";
    // Each request is meant to fail for the one reason it is named after. For the overflow,
    // 858993460 times a price of 5 would be 4294967300, which is only 4 in 32 bits and would look
    // affordable.
    const std::tuple<const char*, const char*, Request::Values> requests[] {
        {"too few crops", SEASON, {{"season_id", "1"}, {"exchange_id", "1"}, {"num", "13"}}},
        {"too few of the second crop", SEASON, {{"season_id", "1"}, {"exchange_id", "2"}, {"num", "11"}}},
        {"no trades", SEASON, {{"season_id", "1"}, {"exchange_id", "1"}, {"num", "0"}}},
        {"trading back", SEASON, {{"season_id", "1"}, {"exchange_id", "1"}, {"num", "-1"}}},
        {"a price that overflows", SEASON, {{"season_id", "1"}, {"exchange_id", "1"}, {"num", "858993460"}}},
        {"another season's offer", SEASON, {{"season_id", "1"}, {"exchange_id", "11"}, {"num", "1"}}},
        {"a room", SEASON, {{"season_id", "1"}, {"exchange_id", "101"}, {"num", "1"}}},
        {"an open box", OPEN, {{"room_id", "1"}, {"position_ids", "0,1"}}},
        {"one box twice", OPEN, {{"room_id", "1"}, {"position_ids", "2,2"}}},
        {"no box", OPEN, {{"room_id", "1"}, {"position_ids", ""}}},
        {"a box behind the last", OPEN, {{"room_id", "1"}, {"position_ids", "20"}}},
        {"a box before the first", OPEN, {{"room_id", "1"}, {"position_ids", "-1"}}},
        {"too few keys", OPEN, {{"room_id", "1"}, {"position_ids", "2,3,4"}}},
        {"a locked room", OPEN, {{"room_id", "2"}, {"position_ids", "0"}}},
        {"no room", OPEN, {{"room_id", "3"}, {"position_ids", "0"}}},
        {"an unlocking that is not due", "/trade/room_open_effect", {{"room_id", "2"}}},
        {"no tag", "/trade/treasureboxreset", {{"item_id", "3402"}}},
        {"another item for a tag", "/trade/treasureboxreset", {{"item_id", "8"}}},
        {"too few seals", EXCHANGE, {{"exchange_id", "100"}, {"contents_id", "3"}}},
        {"a room that the player has", EXCHANGE, {{"exchange_id", "100"}, {"contents_id", "21"}}},
        {"no offer", EXCHANGE, {{"exchange_id", "100"}, {"contents_id", "999"}}},
    };
    // Opening a box takes 3 keys, so 8 pay for two boxes but not for three, and the requests for
    // two fail because of the boxes named. Box 1 is open already, and one such box spoils the
    // whole request.
    begin("veteran", R"(item 31 count=8
item 2003 count=60
set Collection {"rooms": [1, 13]}
set TreasureCellars {"rooms": {"1": {"opened": {"1": 1}}}})");
    // The whole inventory as one text, so that a single comparison notices a change in any item.
    const auto belongings = [this] { return Json::Write(copyOfPlayer().Get<Inventory>()); };
    const std::string before = belongings();
    for (const auto& [what, path, fields] : requests)
        EXPECT_TRUE(isRefused(path, fields)) << what;
    // Being out of season gets a different answer from a plain refusal, hence the separate check.
    EXPECT_TRUE(isOutOfDate(SEASON, {{"season_id", "2"}, {"exchange_id", "11"}, {"num", "1"}})) << "out of season";
    // This request is answered normally, and only the flag in the reply tells that nothing was
    // exchanged.
    EXPECT_FALSE(post<ExchangeBuyApi>(EXCHANGE, {{"exchange_id", "100"}, {"contents_id", "41"}}).is_exchange)
        << "limited goods at the regular counter";
    // Box 0 is closed and the keys would do for it, so only the date can be the reason.
    now -= DAY;
    EXPECT_TRUE(isOutOfDate(OPEN, {{"room_id", "1"}, {"position_ids", "0"}})) << "the cellars are closed";
    // Compared at the very end, so it covers the requests after the loop as well.
    EXPECT_EQ(belongings(), before);
}

TEST_F(TradeTest, SealsBuyTenAtOnce)
{
    constexpr const char* TEN_HELP_TAGS = "16";
    // The gift box is emptied so that the first gift is the one bought here. A single purchase
    // must bring all ten.
    begin("veteran", "item 3403 count=50\nset GiftBox {\"gifts\": []}");
    EXPECT_TRUE(
        post<ExchangeBuyApi>("/exchange/buy", {{"exchange_id", "100"}, {"contents_id", TEN_HELP_TAGS}}).is_exchange);
    EXPECT_EQ(copyOfPlayer().Get<GiftBox>().gifts.at(0).item.item_num, 10);
}

TEST_F(TradeTest, WhatClosesAtMidnightCanStillBeHadForAnHour)
{
    // Room 2 is marked as unlocked, so its opening is due here, and there is a tag to refill with.
    // The same two requests are refused to a player who lacks these.
    begin("veteran", R"(item 31 count=9
item 3402 count=1
item 2001 count=90
set TreasureCellars {"rooms": {"2": {"is_unlocked": true}}})");
    now = *ParseTime("2026-12-31 23:59:00");
    // The page is visited while the cellars are still open, one minute before midnight.
    post("/trade");
    // Now it is 00:04. The page no longer shows the cellars, yet opening, unlocking and refilling
    // must still succeed.
    now += 5 * MINUTE;
    EXPECT_FALSE(post<TradeTopApi>("/trade").treasurebox) << "it isn't shown to anybody else";
    open("0");
    post("/trade/room_open_effect", {{"room_id", "2"}});
    post("/trade/treasureboxreset", {{"item_id", "3402"}});

    // The last second of the hour after season 1 ended at midnight; one second later, at 01:00:00,
    // the same purchase is too late.
    now = *ParseTime("2027-03-15 00:59:59");
    const Request::Values winter {{"season_id", "1"}, {"exchange_id", "1"}, {"num", "1"}};
    EXPECT_FALSE(post<TradeTopApi>("/trade").season_exchange_list.Contains(1));
    // The reply to the purchase still lists the season, although the page itself has dropped it.
    EXPECT_TRUE(post<TradeBuySeasonApi>("/trade/buyseason", winter).season_exchange_list.Contains(1));
    now += 1;
    EXPECT_TRUE(isOutOfDate("/trade/buyseason", winter));
}

TEST_F(TradeTest, ARoomGivesWhatItListsAndIsFullAgainNextMonth)
{
    // 60 keys pay for exactly the 20 boxes of a room. With an empty gift box at the start,
    // whatever lies in it afterwards came from them.
    begin("veteran", "item 31 count=60\nset GiftBox {\"gifts\": []}");
    std::map<std::pair<int, int>, int> listed, gifts;
    const auto trade = post<TradeTopApi>("/trade");
    for (const ControllerTreasurebox::RReward& reward : trade.treasurebox->rooms.Get(1).reward) {
        // A reward of 5 pieces that is in 3 boxes counts as 15, to match the sum of the gifts.
        if (reward.rarity != 2) // the next room's key is used at once
            listed[{reward.item_type, reward.item_id}] = reward.item_num * reward.total;
    }
    // Sixteen boxes at once are too many, fifteen are allowed. The refusal must cost no keys, or
    // the last boxes below couldn't be paid for.
    EXPECT_TRUE(isRefused("/trade/treasureboxopen",
                          {{"room_id", "1"}, {"position_ids", "0,1,2,3,4,5,6,7,8,9,10,11,12,13,14,15"}}));
    // Both are declared in one statement but run from left to right, so the second request finds
    // the last five boxes.
    const TreasureboxOpenApi first = open("14,13,12,11,10,9,8,7,6,5,4,3,2,1,0"), second = open("15,16,17,18,19");
    // The key to the next room may be in any box, so only the sum over both requests is certain.
    EXPECT_EQ(first.unlock_room_id.size() + second.unlock_room_id.size(), 1u);
    EXPECT_EQ(second.open->num, 0);
    // Kept in a variable because the loop refers into it; a temporary copy would be gone before
    // the first round.
    Player player = copyOfPlayer();
    for (const Gift& gift : player.Get<GiftBox>().gifts)
        gifts[{gift.item.item_type, gift.item.item_id}] += gift.item.item_num;
    EXPECT_EQ(gifts, listed);

    // No month is longer than 31 days, so this always lands in another one, whatever the day.
    now += 31 * DAY;
    const auto nextMonth = post<TradeTopApi>("/trade");
    EXPECT_FALSE(nextMonth.treasurebox->rooms.Get(1).boxes.at(0).is_open);
    EXPECT_FALSE(nextMonth.treasurebox->rooms.Get(2).is_open_effect);
}

}

}
