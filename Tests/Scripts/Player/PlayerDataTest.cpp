/*
 * Tests the state of the current player and the managers that keep parts of it: items, home
 * scenes, letters, battle speed and the game clock. Replies of the server are written as JSON and
 * passed in as they would arrive, login first and the home screen after it, and the tests then
 * read what has become of them. Much of this state outlives a single reply, so many checks are
 * about what a later reply, a reset or another player leaves in place. The fixture supplies a
 * stage with a running clock, which stands at 2026-07-26 18:00:00 unless a test moves it.
 */
#include "Scripts/Player/PlayerData.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"
#include "Scripts/MasterData/MasterTable/Castle/AnniversaryEffectMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/KneelBaseData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/System/GameReset.h"
#include "Tests/Scripts/MasterData/MissingRows.h"
#include "Tests/Scripts/Player/GameClock.h"
#include "Tests/Support/MasterRows.h"

using namespace Morvek;

namespace {

struct Player : testing::Test {
    // Must come before the reference below, which is taken from the running stage's current
    // player.
    ClockStage stage;
    PlayerData& player = PlayerData::Current();

    // Does the first half of a login. A test that needs what is built from the reply as a whole
    // has to call SetLoginData afterwards.
    void logIn(std::string_view inReply)
    {
        player.SetLoginStartData(std::make_shared<LoginStartApi>(Json::Read<LoginStartApi>(inReply)));
    }
};

constexpr std::string_view LOGIN = R"({"name":"Keeper","castle_name":"Yoijo","tutorial":14,"event_id":71,
    "secretary":3,"secretary_hp":64,"secretary_hp_max":100,"secretary_bgm_flg":2,"clothes_type":2,
    "item":{"9":{"consumable_id":9,"num":4}},"currency":{"money":500,"point":20,"point_free":5},
    "furniture":{"1001":{"furniture_id":1001,"is_set":0},"1002":{"furniture_id":1002,"is_set":1}},
    "costume":{"2":{"type":2,"change_flg":true,"asset_path_name":"Work"}},
    "movie":[{"type":1,"no":"007"}],"anniversary_effect":{"anniversary_id":8,"sword_id":3}})";

}

TEST_F(Player, IsFilledByLoginAndHome)
{
    LoadRows<ConsumableMasterTable>({{{"ConsumableId", "9"}, {"LimitNum", "10"}}});
    LoadRows<AnniversaryEffectMasterTable>({{{"AnniversaryId", "8"},
                                             {"SwordId", "3"},
                                             {"EffectType", "2"},
                                             {"EffectJson", R"({"main_scale":1.5;"main_pos_x":"-20"})"}}});
    // Whoever is told of the new currency finds all of it.
    int seen = 0;
    int notices = 0;
    // Counts notices and notes the sum at that very moment, since a notice sent between two
    // assignments would show a smaller one.
    const Subscription subscription = player.OnPurchaseAsObservable().SubscribeUnowned([&](Unit) {
        seen = player.money + player.TotalPoint();
        ++notices;
    });
    logIn(LOGIN);
    player.SetLoginData();
    // 500 money and 20 + 5 points.
    EXPECT_EQ(seen, 525);
    EXPECT_EQ(notices, 1);
    // The login names two pieces of furniture, and the one with is_set 1 is in use.
    EXPECT_EQ(player.furniture_id, 1002);
    // The file name has two digits for both parts: type 1 becomes 01 and the text "007" becomes
    // 07.
    EXPECT_TRUE(player.OpeningMovie.at(0).MovieFilePath().ends_with("/Movies/movie_01_07.mp4"));
    EXPECT_EQ(player.GetClothesAssetPathName(), "Work");
    EXPECT_TRUE(player.CostumeDic.Get(2).IsSeriousDamage);
    EXPECT_EQ(UserItemDataManager::GetItemNum(9), 4);
    // The effect text separates its pairs with a semicolon and quotes one of the numbers, and both
    // are accepted. The scale of 1.5 goes to width and height while depth stays 1.
    EXPECT_EQ(player.KneelData->MainScale, Vec3(1.5f, 1.5f, 1));
    EXPECT_EQ(player.KneelData->MainPos.x, -20);
    EXPECT_TRUE(player.KneelData->isEffectStyleStanding());

    // The return is dated one second before the fixture's clock, so it is already over and counts
    // as a return.
    player.SetHomeStartUpApi(Json::Read<HomeStartUpApi>(R"({"event_id":72,"is_resume":true,"currency":{"money":1},
        "news":[{"news_id":1}],"evolution":{"letter":{"letter_id":4},"back":{"serial_id":3,
        "finished_at":"2026-07-26 17:59:59"}}})"));
    ConfManager::SetHomeIndexApi(Json::Read<HomeIndexApi>(R"({"resource":{"bill":2,"charcoal":300},
        "news":[{"news_id":2}],"badge_count":{"receive_box":6},"scene":[{"scene_id":5,"sword_id":[3]},{"scene_id":5}],
        "party":{"1":{"party_no":1,"party_name":"First"}}})"));
    EXPECT_EQ(player.EventId, 72);
    EXPECT_TRUE(player.IsAnyReturn());
    EXPECT_TRUE(KiwameManager::HasReturn());
    EXPECT_EQ(player.charcoal, 300);
    EXPECT_EQ(player.secretary_hp, 64); // a reply that doesn't tell of him heals nobody
    // The news of the home screen are placed before those of the start-up reply, although they
    // arrived later.
    EXPECT_EQ(player.NewsList.at(0).news_id, 2);
    EXPECT_EQ(player.NewsList.at(1).news_id, 1);
    EXPECT_EQ(player.SwordPartyData->PartyList.at(0)->PartyName, "First");
    EXPECT_EQ(ConfManager::GetSwordIDs(5), std::vector {3});
    ConfManager::RemoveHomePlaySceneID(5);
    // Scene 5 was sent twice. Removing it takes away one entry and leaves the other to be played.
    EXPECT_EQ(ConfManager::HomePlaySceneIDs(), std::vector {5});
    player.SetHomeStartUpApi(Json::Read<HomeStartUpApi>(R"({"currency":{}})"));
    // A reply without an evolution part ends the return but keeps the letter.
    EXPECT_FALSE(KiwameManager::HasBack());
    EXPECT_TRUE(KiwameManager::HasLetter());

    player.Reset();
    player.UpdatePurchase({});
    EXPECT_EQ(notices, 3);
    EXPECT_FALSE(player.SwordPartyData);
    logIn(R"({"name":"Another","currency":{}})");
    player.SetLoginData();
    EXPECT_FALSE(player.KneelData) << "nobody kneels twice for one login";
}

TEST_F(Player, SeesTheRoomThatARaidLeaves)
{
    logIn(LOGIN);
    struct Case {
        int status;
        bool isLocked;
        int furnitureId;
    };
    // While a raid locks the room the furniture is 20001, except in status 1. The cases share one
    // player, so getting 1002 back after 20001 shows that the furniture from the login is not
    // lost.
    for (const Case& one : std::initializer_list<Case> {
             {0, true, 20001}, {1, true, 1002}, {2, true, 20001}, {3, true, 20001}, {3, false, 1002}}) {
        // Fills the optional parts that a home reply brings along, so the cases differ in the raid
        // alone.
        HomeIndexApi reply;
        reply.resource.emplace();
        reply.badge_count.emplace();
        reply.raid = HomeIndexApi::RRaid {one.status, one.isLocked};
        player.SetHomeIndexApi(reply);
        EXPECT_EQ(player.furniture_id, one.furnitureId) << one.status << one.isLocked;
    }
}

TEST_F(Player, InheritsNothingFromAnotherPlayer)
{
    LoadRows<ConsumableMasterTable>({{{"ConsumableId", "9"}, {"LimitNum", "10"}}});
    UserItemDataManager::SetItemNum(9, 3);
    ConfManager::SetHomePlayScene(ConfManager::RScene {.scene_id = 5});
    KiwameManager::SetInfo(Json::Read<HomeStartUpApi::REvolution>(R"({"letter":{"letter_id":4}})"));
    // Items, the home scene and the letter are reached through managers of their own, so resetting
    // the player data alone would not show that they are gone.
    GameReset::Run(true);
    EXPECT_EQ(UserItemDataManager::GetItemNum(9), 0);
    EXPECT_FALSE(ConfManager::isHomePlayScene());
    EXPECT_FALSE(KiwameManager::HasLetter());
}

TEST_F(Player, FindsTheMapOfTheLastSortieAgainInTheSameCastleOnly)
{
    // The reset clears the player's state, and the id has to be set before the login because the
    // last map is looked up under it. The returned episode is therefore what was remembered for
    // that id.
    const auto logInAs = [this](const char* uid) {
        player.Reset();
        player.UID = uid;
        logIn(LOGIN);
        return player.SelectEpisodeId;
    };
    logInAs("1");
    player.SetNormalEpisodeAndFieldId(6, 2);
    EXPECT_EQ(logInAs("1"), 6);
    EXPECT_EQ(logInAs("2"), 0);
}

TEST_F(Player, AsksForNoEventOnceItIsOver)
{
    MissingRows missing(stage);
    // The player is still set to an event sortie while the event id is already 0. The question
    // must be answered without searching for event 0, which would leave a warning in the log.
    PlayerData::Current().SetSallyType(SallyType::Event);
    PlayerData::Current().EventId = 0;
    EXPECT_FALSE(PlayerData::Current().IsSelectTegataEventSally());
    EXPECT_TRUE(missing.Take().empty());
}

TEST_F(Player, StartsBattlesAtAKnownSpeed)
{
    // A stored speed that is not among the steps falls back to 1. The value has to be written
    // before the settings are constructed, because they read it then. The steps are 1, 1.7 and 2,
    // and then 1 again.
    SaveUtill::SetInt("Battle:BattleSpeed", 5);
    BattleSettingClass settings;
    EXPECT_EQ(settings.Speed.Value(), 1.0f);
    for (const float next : {1.7f, 2.0f, 1.0f}) {
        settings.ChangeToNextSpeed();
        EXPECT_EQ(settings.Speed.Value(), next);
    }
}

TEST_F(Player, CountsItems)
{
    LoadRows<ConsumableMasterTable>({{{"ConsumableId", "9"}, {"LimitNum", "10"}, {"Type", "6"}}});
    UserItemDataManager::AddItem(9, 15);
    // The limit of 10 is not applied when an item is added that the player has no entry for.
    EXPECT_EQ(UserItemDataManager::GetItemNum(9), 15);
    UserItemDataManager::SetItemNum(9, 8);
    UserItemDataManager::AddItem(9, 5);
    // With an entry it is: 8 + 5 would make 13 and is cut to 10.
    EXPECT_EQ(UserItemDataManager::GetItemNum(9), 10);
    UserItemDataManager::ReduceItemNum(9, 10);
    // The entry with a count of 0 is no longer reported as owned.
    EXPECT_FALSE(UserItemDataManager::CheckHasItemByType(6));
    // Item id 0 is ignored instead of being stored.
    UserItemDataManager::SetItemNum(0, 4);
    EXPECT_EQ(UserItemDataManager::GetItemNum(0), 0);
    // Item 8 was never added, and taking from it throws instead of counting below zero.
    EXPECT_THROW(UserItemDataManager::ReduceItemNum(8, 1), std::out_of_range);
    // The item is identified by its consumable_id and not by the key "a", and the count may be a
    // quoted number.
    UserItemDataManager::SetItemInfo(JsonValue::Parse(R"({"a":{"consumable_id":9,"num":"3"}})"));
    EXPECT_TRUE(UserItemDataManager::CheckHasItemByType(6));
    EXPECT_EQ(UserItemDataManager::GetItem(9).LimitNum(), 10);
    EXPECT_EQ(UserItemDataManager::GetItem(0).ItemName(), "");
}

TEST_F(Player, IsToldHowManyOfTheGoodsOnSaleAreOwned)
{
    LoadRows<ConsumableMasterTable>({{{"ConsumableId", "1"}}, {{"ConsumableId", "9"}}, {{"ConsumableId", "47"}}});
    UserItemDataManager::SetItemNum(1, 3);
    UserItemDataManager::SetItemNum(9, 4);
    player.steel = 250;
    const auto worn = Json::Read<OrderedMap<int, RConsumableEquipment>>(R"({"1":{"num":2}})");
    struct Case {
        std::string_view goods;
        PossessionUnitType type;
        int possession = 0;
        int unequipped = 0;
    };
    // An amulet counts the worn ones too: 3 in stock and 2 worn make 5, of which 3 are unequipped.
    // Goods of type 5 with id 3 are counted from the player's steel. Item 47 shows no count
    // although its row is loaded, and neither does an offer made of two goods.
    for (const Case& one : std::initializer_list<Case> {
             {R"([{"item_type":1,"item_id":9,"base_id":9}])", PossessionUnitType::Normal, 4},
             {R"([{"item_type":1,"item_id":1,"base_id":1}])", PossessionUnitType::Amulet, 5, 3},
             {R"([{"item_type":5,"item_id":3}])", PossessionUnitType::Normal, 250},
             {R"([{"item_type":1,"item_id":47,"base_id":47}])", PossessionUnitType::None},
             {R"([{"item_type":5,"item_id":3},{"item_type":5,"item_id":2}])", PossessionUnitType::None}}) {
        const ItemPossessionData shown(Json::Read<std::vector<ControllerShop::RGoods>>(one.goods), worn);
        EXPECT_EQ(shown.Type, one.type) << one.goods;
        EXPECT_EQ(shown.Possession, one.possession) << one.goods;
        EXPECT_EQ(shown.Unequipped, one.unequipped) << one.goods;
    }
}

TEST_F(Player, FindsTheClockRunningAfterARestart)
{
    stage.SetNow("2026-07-26 18:00:00");
    // The clock component is destroyed and created anew with 90.5 seconds in between. The new one
    // continues from the last time set, 18:00:00 plus 90.5 seconds, so that time must not be kept
    // in the component itself.
    DestroyNow(ApptimeManager::Instance());
    stage.Pass(90.5);
    EXPECT_EQ(GameObject::Create("Clock").AddComponent<ApptimeManager>().Now(),
              *ParseDateTime("2026-07-26 18:01:30") + std::chrono::milliseconds(500));
}
