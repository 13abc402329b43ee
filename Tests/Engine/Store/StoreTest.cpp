/*
 * A list of open orders that can't be parsed is kept beside its old place as .damaged and read as
 * empty, and orders can be added again afterwards.
 */
#include "Engine/Store/Store.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

using namespace Engine;

TEST(StoreOrders, ADamagedListIsPutAsideAndANewOneBegins)
{
    const Stage stage;
    const auto file = PersistentFolder::Path() / "StoreOrders.json";
    Files::Write(file, R"([{"orderId": "a)");
    EXPECT_TRUE(Store::OpenOrders().empty());
    EXPECT_EQ(Files::ReadText(file.native() + ".damaged"), R"([{"orderId": "a)");
    Store::AddOrder("koshu");
    EXPECT_EQ(Store::OpenOrders().size(), 1);
}
