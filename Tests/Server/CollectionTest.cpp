/*
 * Sends requests for a player made from a short description. One test buys each kind of thing once
 * and then expects a list of further requests to be refused. The other asks for the portrait page,
 * changes the player with edit and asks again, so the two replies show what the change and the
 * recorded guide have done.
 */
#include "Server/Rules/Collection.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Tallies.h"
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
    // The first, fourth and sixth entries repeat the purchases above word for word, so only what
    // the player already owns can make them fail now.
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

    edit([](Player& player) { player.Get<Profile>().created_at = *ParseTime("2027-12-10 13:00:00"); });
    const Request::Values voice {{"anniversary_id", "1"}, {"sword_id", "85"}};
    // From 2027-12-10 to this date are 365 days, but the anniversary is the 366th because of 29
    // February. Counting 365 days to a year would open the voice a day too early.
    now = *ParseTime("2028-12-09 12:00:00"); // that year has 366 days
    EXPECT_TRUE(isRefused("/organization/openvoice", voice));
    // This is 2028-12-10 12:00, an hour short of a full year since 13:00, and it must be enough:
    // dates are compared, not hours.
    now += DAY;
    post("/organization/openvoice", voice); // the day has come, if not the hour
}

TEST_F(CollectionServer, PutsWhomThePlayerHasMetBeforeTheCamera)
{
    constexpr int ANOTHER_FORM_OF_HIM = 86;
    begin("newcomer", "sword 85 89");
    const auto reply = post<PortraitIndexApi>("/portrait/index");
    Player player = copyOfPlayer();
    EXPECT_TRUE(reply.sword.Find(SecretaryOf(player).sword_id));
    EXPECT_EQ(reply.sword.Get(85).image_flg, AlbumImageFlag::Sheathe);
    EXPECT_EQ(reply.costume_asset_path_name, "Normal");
    EXPECT_TRUE(reply.stamp.IsEmpty());
    EXPECT_FALSE(reply.walk);
    ASSERT_TRUE(reply.guide);
    // Once the guide is recorded, the later reply must come without one.
    post("/guide/record", {{"guide_no", std::to_string(reply.guide->guide_no)}});

    edit([](Player& player) {
        AddTally(player, Tally::Victories, 100);
        const auto warriors = Tables::Where<SwordMaster>({{&SwordMaster::Symbol, 0}}); // each in one form
        for (const SwordMaster* const row : std::span(warriors).first(30))
            AddToAlbum(player, row->SwordId);
        // The picture is unlocked for the secretary's own id, before the other form enters the
        // album. The flag that is read under 86 below therefore has to be carried over from one
        // form to the other.
        UnlockImages(player, SecretaryOf(player).sword_id, AlbumImageFlag::Private);
        AddToAlbum(player, ANOTHER_FORM_OF_HIM);
        player.Get<Profile>().clothes_type = SwordData::CLOTHES_TYPE_WORK;
    });
    const auto later = post<PortraitIndexApi>("/portrait/index");
    EXPECT_TRUE(later.sword.Get(ANOTHER_FORM_OF_HIM).image_flg & AlbumImageFlag::Private);
    EXPECT_EQ(later.costume_asset_path_name, "Work");
    EXPECT_EQ(later.stamp.Count(), 2u);
    EXPECT_FALSE(later.guide);
    post("/portrait/check_session");
}

}

}
