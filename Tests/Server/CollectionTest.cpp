#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using CollectionServer = ServerTest;

TEST_F(CollectionServer, SellsEachThingOnceAndOnlyForSwordsThatThePlayerHas)
{
    begin("newcomer", "sword 85 89\nitem 24 112 25 26 27 28 29 count=50");
    post("/collection/buycostume", {{"costume_shop_id", "1"}, {"item_id", "112"}});
    post("/collection/buybgm", {{"exchange_id", "1"}});
    post("/organization/openvoice", {{"anniversary_id", "3"}, {"sword_id", "85"}});
    const std::pair<const char*, Request::Values> refused[] {
        {"/collection/buycostume", {{"costume_shop_id", "1"}, {"item_id", "112"}}}, // again
        {"/collection/buycostume", {{"costume_shop_id", "2"}, {"item_id", "25"}}},  // no payment
        {"/collection/buycostume", {{"costume_shop_id", "5"}, {"item_id", "112"}}}, // no sword
        {"/collection/buybgm", {{"exchange_id", "1"}}},
        {"/collection/buybgm", {{"exchange_id", "5"}}},
        {"/organization/openvoice", {{"anniversary_id", "3"}, {"sword_id", "85"}}},
        {"/organization/openvoice", {{"anniversary_id", "3"}, {"sword_id", "101"}}},
        {"/organization/openvoice", {{"anniversary_id", "1"}, {"sword_id", "85"}}}, // before the first year is over
    };
    for (const auto& [path, fields] : refused)
        EXPECT_TRUE(isRefused(path, fields)) << path;
}

}

}
