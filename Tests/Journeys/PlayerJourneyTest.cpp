/*
 * Tries out PlayerJourney itself: a start at home, a start in another scene, and time that passes
 * for game and server alike. Each test begins a prepared player, lets the game fetch something
 * where that is needed, and then reads PlayerData or compares it with the server.
 */
#include "Tests/Journeys/PlayerJourney.h"

#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Inventory.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

TEST_F(PlayerJourney, BeginsAtHomeWithTheWholeCastle)
{
    begin("veteran", {.language = "zhtw"});
    EXPECT_TRUE(isAt(MorvekScene::Home));
    EXPECT_EQ(Localization::CurrentLanguageCode(), "zhtw");
    const PlayerData& player = PlayerData::Current();
    EXPECT_EQ(player.secretary, 86);
    EXPECT_EQ(player.furniture_id, 1);
    EXPECT_EQ(player.GetClothesAssetPathName(), "Normal");

    server().FailNext("/party/list", EmbeddedServer::Fault::Failed);
    stage.Await(Untyped(PartyApiRepository::PartyList({})));
    // The one failure is followed by a second request, so the list arrives all the same.
    EXPECT_EQ(server().CountOf("/party/list"), 2);
    EXPECT_EQ(player.SwordPartyData->SwordList.size(), 100);
    expectSameAsServer();
    // Only the server's koban changes and the game isn't told, so exactly one line must appear.
    onServer([](LocalServer::Player& kept) { LocalServer::PayMoney(kept, 1); });
    EXPECT_EQ(differencesFromServer().size(), 1);
}

TEST_F(PlayerJourney, BeginsInAnotherSceneWithWhatHomeWouldHaveFetched)
{
    begin("recruit", {.at = MorvekScene::Register, .changes = "resources 77\nset Profile {\"castle_name\": \"\"}"});
    EXPECT_TRUE(isAt(MorvekScene::Register));
    // The first line of the changes must have reached the game although Home was never shown.
    EXPECT_EQ(PlayerData::Current().steel, 77);
}

TEST_F(PlayerJourney, TurnsTheServersClockWithTheGames)
{
    begin("newcomer", {.now = "2027-01-01 09:00:00"});
    passTime(1h);
    stage.Await(Untyped(HomeApiRepository::Index({})));
    const DateTimeParts now(ApptimeManager::Instance()->Now());
    EXPECT_EQ(std::tuple(now.year, now.hour, now.minute), std::tuple(2027, 10, 0));
    // At that rate an hour brings 20 times 3, so 60 of the 960 came in while the time passed.
    EXPECT_EQ(PlayerData::Current().charcoal, 960) << "three come in every three minutes";
}

}
}
