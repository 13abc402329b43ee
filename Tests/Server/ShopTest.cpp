/*
 * Checks how gold comes in through store orders and goes out for goods. The tests send the game's
 * own requests, then look at the reply's buy_status or listed goods, or compare the gold in a
 * fresh copy of the player. What is on sale depends on the time, so several tests move now through
 * days, seasons, sales and events. One test needs a database on disk, because it kills a forked
 * server while an order is being credited and opens the same data again.
 */
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Store/StoreOrder.h"
#include "Scripts/Records/Account/SpBuyApi.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Goods.h"
#include "Server/Rules/Inventory.h"
#include "Tests/Server/ServerTest.h"

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

namespace LocalServer {

namespace {

class ShopTest : public ServerTest {
protected:
    // Sums both balances, so a test need not know which of them an order raises or a purchase
    // lowers.
    int gold()
    {
        Player player = copyOfPlayer();
        return CurrencyRecord(player).point + CurrencyRecord(player).point_free;
    }
    // A purchase that fails is still answered with the status 0, or post would throw. The outcome
    // is in buy_status, where the tests expect 1 for sold and 2 for not sold.
    int buy(int inId, int inPayment)
    {
        return post<ShopBuyApi>("/shop/buy",
                                {{"shop_id", std::to_string(inId)}, {"payment", std::to_string(inPayment)}})
            .buy_status;
    }
    static Request::Values fieldsOf(const StoreOrder& inOrder)
    {
        return {{"receipt", inOrder.Text()}, {"signature", inOrder.Signature()}};
    }
};

TEST_F(ShopTest, AnOrderIsCreditedOnceByWhicheverPathAndToOnePlayer)
{
    begin("veteran");
    const StoreOrder order {"first", "gold.500"};
    // The receipt wraps the order as JSON. One path below gets only this payload, another the
    // whole receipt, and both must recognise the same order.
    const std::string payload = JsonValue::Parse(order.Receipt())["Payload"].Text();
    EXPECT_EQ(post<AbstractSpBuy>("/sp/buyandroid", fieldsOf(order)).purchase_price, "500");
    post("/sp/buyandroid", fieldsOf(order));
    post("/sp/buyios", {{"receipt", payload}});
    post("/sp/buyamazon", {{"receipt", order.Receipt()}});
    EXPECT_EQ(gold(), 1500 + 520);

    // The device delivers it until it is confirmed, whoever plays there now.
    begin("veteran");
    // The answer is the usual one with its price, and its status is 0, although the new player's
    // gold stays at 1500.
    EXPECT_EQ(post<AbstractSpBuy>("/sp/buyandroid", fieldsOf(order)).purchase_price, "500");
    EXPECT_EQ(gold(), 1500);
}

TEST_F(ShopTest, AServerThatDiesWhileItCreditsKeepsNeitherTheClaimNorTheGold)
{
    PersistentFolder::UseTemporary();
    const Game::Options options {.database = PersistentFolder::Path() / "players.sqlite"};
    const StoreOrder order {"first", "gold.160"};
    game.emplace(options);
    begin("veteran");
    // Closed before the fork, so that parent and child do not share an open database; SQLite
    // forbids carrying a connection across a fork.
    game.reset();

    const pid_t server = fork();
    if (server == 0) {
        // Kills the process while the reply is being made. SIGKILL cannot be caught, so no
        // destructor gets the chance to save or undo anything.
        const ReplyAddition death {+[](Call&, AbstractSpBuy&) { raise(SIGKILL); }};
        game.emplace(options);
        send("/sp/buyandroid", fieldsOf(order));
        // Reached only if the server survives the request. The child must not run the rest of the
        // test, and its normal exit makes the parent's check for SIGKILL fail.
        _exit(0);
    }
    int status = 0;
    waitpid(server, &status, 0);
    ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);

    // Account and session belong to the test and not to the game object, so they serve the
    // restarted server as well.
    game.emplace(options);
    EXPECT_EQ(gold(), 1500);
    // The same order as before the crash. Had its claim been kept, it would count as used and the
    // gold would stay at 1500.
    post("/sp/buyandroid", fieldsOf(order));
    EXPECT_EQ(gold(), 1500 + 160);
}

TEST_F(ShopTest, NoGoldWithoutAPaidAndSignedOrder)
{
    begin("veteran");
    const StoreOrder cheap {"first", "gold.160"}, forged {"first", "gold.10000"};
    // The signature is genuine but belongs to the cheaper order, so it must not vouch for this
    // text.
    EXPECT_TRUE(isRefused("/sp/buyandroid", {{"receipt", forged.Text()}, {"signature", cheap.Signature()}}));
    // Correctly signed, but not yet paid.
    EXPECT_TRUE(isRefused("/sp/buyandroid", fieldsOf({"second", "gold.160", StoreOrder::PENDING})));
    EXPECT_TRUE(isRefused("/sp/buyios", {{"receipt", "nonsense"}}));
    EXPECT_TRUE(isRefused("/dummylogin/buyeditor", {{"product_id", "gold.160"}}));
    EXPECT_EQ(gold(), 1500);
}

TEST_F(ShopTest, GoodsAreSoldOnlyAtThePriceThatHoldsNow)
{
    constexpr int DAILY_BILLS = 2, FORGE_SLOT = 142, KEEP_MAP = 203, GOLD_AMULET = 132;
    begin("veteran");
    // The request names the price it wants to pay, and it must be the one that holds. The bills
    // cost 100 once a day and 270 after that. From 1500 gold the sales leave 1400, 1130 and, on
    // the next day, 1030; the amulet for 1000 leaves 30, too little for another.
    EXPECT_EQ(buy(DAILY_BILLS, 100), 1);
    EXPECT_EQ(buy(DAILY_BILLS, 100), 2);
    EXPECT_EQ(buy(DAILY_BILLS, 270), 1);
    now += DAY;
    EXPECT_EQ(buy(DAILY_BILLS, 100), 1);
    EXPECT_EQ(buy(FORGE_SLOT, 1000), 2) << "the forge is as large as it gets";
    EXPECT_EQ(buy(KEEP_MAP, 50), 2) << "no event runs";
    EXPECT_EQ(buy(GOLD_AMULET, 1000), 1);
    EXPECT_EQ(buy(GOLD_AMULET, 1000), 2) << "too little is left to pay with";
    EXPECT_EQ(gold(), 30);
}

TEST_F(ShopTest, FertiliserIsSoldWhileSomethingGrows)
{
    constexpr int COMPOST = 136;
    begin("veteran");
    EXPECT_EQ(buy(COMPOST, 100), 1);
    // About 1400 gold is left from the first purchase, so it is the season that refuses this one
    // and not the purse.
    now = *ParseTime("2027-06-20 12:00:00");
    EXPECT_EQ(buy(COMPOST, 100), 2);
}

TEST_F(ShopTest, EverythingOnSaleHasItsPicture)
{
    for (const Goods& goods : AllGoods()) {
        // The id is padded to six digits: 2 becomes swr_shop_m_000002.
        const std::string picture = Format("Pictures/Shop/goods/swr_shop_m_{:06}", goods.id);
        EXPECT_TRUE(std::filesystem::exists(Folders::Get().content / "static" / (picture + ".png")))
            << "it is drawn in Content/" << picture << ".svg";
    }
}

TEST_F(ShopTest, WhatHealsAPartyOnAnEventsRoadIsSoldThere)
{
    constexpr int RATIONS = 206, SALVE = 207;
    const std::tuple<const char*, const char*, int> events[] {
        {"the battles by the sea", "2027-02-04 12:00:00", RATIONS}, {"a survey", "2027-02-11 12:00:00", SALVE}};
    for (const auto& [event, date, goods] : events) {
        // Set before begin, so that the player is made and logged in while the event runs.
        now = *ParseTime(date);
        begin("veteran");
        logIn();
        EXPECT_TRUE(post<AbstractShopApi>("/shop/one", {{"shop_id", std::to_string(goods)}}).shop.Contains(goods))
            << event;
    }
}

TEST_F(ShopTest, WhatTheParallelPastNeedsIsSoldOnceItIsOpen)
{
    constexpr int LANTERN_OF_AGES = 161, RELIC_SHELF = 145;
    for (const auto& [player, isOpen] : {std::pair("recruit", false), {"veteran", true}}) {
        begin(player);
        const auto shop = post<ShopListApi>("/shop/list").shop;
        // Before the parallel past is open, the goods are missing from the list altogether.
        for (const int id : {LANTERN_OF_AGES, RELIC_SHELF})
            EXPECT_EQ(shop.Contains(id), isOpen) << player << " " << id;
    }
}

TEST_F(ShopTest, WhatTheLastScreenSendsOneForComesFirstAndThenFood)
{
    constexpr int SINGLE_DUMPLINGS = 123, CHARCOAL = 101;
    // Each screen with the ids that must stand before the food, in their order. An empty list
    // means that the food comes first.
    const std::pair<const char*, std::vector<int>> errands[] {
        {"/conquest", {134}}, {"/party/list", {}},        {"/duty/index", {136, 137}},         {"/practice", {}},
        {"/forge", {142}},    {"/composition/index", {}}, {"/organization/index", {133, 135}}, {"/login/start", {}},
        {"/sally", {161}},    {"/walk", {152, 153, 154}},
    };
    // The veteran's own forge has no room left for a slot, so 142 would not be on offer after
    // "/forge". Three slots leave room for it.
    begin("veteran", R"(set Profile {"forge_slots": 3})");
    for (const auto& [screen, expected] : errands) {
        post(screen);
        // The shop is keyed by id, whereas a player sees it by order_num. The map sorts by that
        // place, so walking it gives the order on the screen.
        std::map<int, int> usual; // ids by their place
        for (const auto& [id, goods] : post<ShopListApi>("/shop/list").shop) {
            if (goods.category == int(Shop::Normal))
                usual[goods.order_num] = id;
        }
        std::vector<int> ids;
        for (const auto& [place, id] : usual)
            ids.push_back(id);
        const auto food = std::ranges::find(ids, SINGLE_DUMPLINGS);
        EXPECT_EQ(std::vector(ids.begin(), food), expected) << screen;
        // The food takes five places and the charcoal follows, whatever has been put in front.
        EXPECT_EQ(*(food + 5), CHARCOAL) << screen;
    }
}

TEST_F(ShopTest, SalesOfTheMonthCountTheirDays)
{
    constexpr int TEN_BILLS = 112, AMULET = 131;
    begin("veteran");
    const auto daysOfSale = [this](int id) {
        return post<AbstractShopApi>("/shop/one", {{"shop_id", std::to_string(id)}}).shop.Get(id).discount_num;
    };
    // The count includes the current day: the amulet's sale shows 3 at the first second of the
    // 29th and 1 on the 31st, its last day. 0 means no sale, as one second before it begins or at
    // the midnight after the bills' last day.
    const std::tuple<const char*, int, int> expected[] {{"2026-12-28 23:59:59", 0, 0},
                                                        {"2026-12-29 00:00:00", 0, 3},
                                                        {"2026-12-31 12:00:00", 0, 1},
                                                        {"2027-01-07 12:00:00", 1, 0},
                                                        {"2027-01-08 00:00:00", 0, 0}};
    for (const auto& [date, bills, amulet] : expected) {
        now = *ParseTime(date);
        EXPECT_EQ(std::pair(daysOfSale(TEN_BILLS), daysOfSale(AMULET)), std::pair(bills, amulet)) << date;
    }
}

}

}
