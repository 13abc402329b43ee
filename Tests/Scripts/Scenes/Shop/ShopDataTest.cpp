/*
 * Fills a shop reply by hand and checks which tab lists which goods, and which tab or category
 * opens for given arguments. One test builds ShopData from the goods of several events; the other
 * asks an empty ShopData while platform and language change.
 */
#include "Scripts/Scenes/Shop/ShopData.h"

#include "Engine/Device/Platform.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"

namespace Morvek {
namespace {

// The local server never has two events on sale at once.
TEST(ShopData, TheFirstTwoEventsOfTheReplyHaveTabs)
{
    const Stage stage;
    ShopListApi reply;
    for (const auto [id, category, eventId, order] :
         {std::array {1, 3, 70, 9}, {2, 4, 50, 1}, {3, 3, 0, 1}, {4, 3, 60, 1}, {5, 4, 70, 1}})
        reply.shop[id] = {.shop_id = id, .event_id = eventId, .category = category, .order_num = order};
    const ShopData shop(reply);

    const auto idsOf = [&shop](ShopType tab) {
        std::vector<int> ids;
        for (const GoodsData& goods : shop.GetGoodsList(tab, NormalShopCategoryType::All))
            ids.push_back(goods.ShopId);
        return ids;
    };
    // Special holds the goods of category 4, even though these stand under their events as well.
    EXPECT_EQ(idsOf(ShopType::Special), (std::vector {2, 5}));
    // Event 70 has the first tab because goods 1 name it, although 50 is the lower number. Within
    // a tab order_num decides, so 5 with order 1 comes before 1 with order 9.
    EXPECT_EQ(idsOf(ShopType::Event1), (std::vector {5, 1}));
    EXPECT_EQ(idsOf(ShopType::Event2), std::vector {2});

    const auto tabOf = [&shop](const ShopSceneArguments& arguments) {
        return shop.CreateArguments(&arguments).ShopType;
    };
    EXPECT_EQ(tabOf(ShopSceneArguments(50)), ShopType::Event2);
    EXPECT_EQ(tabOf(ShopSceneArguments(ShopType::Event2)), ShopType::Event2);
    // Event 60 has goods but is the third of the reply, and 80 has none, so both fall back to
    // Special.
    EXPECT_EQ(tabOf(ShopSceneArguments(60)), ShopType::Special);
    EXPECT_EQ(tabOf(ShopSceneArguments(80)), ShopType::Special);
}

TEST(ShopData, OnlyInJapaneseDoesACategoryOpenAloneAndAWalksOnAPhone)
{
    using enum NormalShopCategoryType;
    TermShelf shelf;
    shelf.Load("Japanese");
    const auto opened = [](NormalShopCategoryType asked) {
        const ShopSceneArguments arguments(asked);
        return ShopData().CreateArguments(&arguments).NormalShopCategoryType;
    };
    EXPECT_EQ(std::pair(opened(Order), opened(Walk)), std::pair(Order, Walk));
    SetPlatform(Platform::Browser);
    EXPECT_EQ(std::pair(opened(Order), opened(Walk)), std::pair(Order, All));
    // The phone comes back before the language changes, so that Walk turns into All through the
    // language alone.
    SetPlatform(Platform::Android);
    EXPECT_TRUE(shelf.stage.Await(Localization::ChangeLanguage("English")));
    EXPECT_EQ(std::pair(opened(Order), opened(Walk)), std::pair(All, All));
}

}
}
