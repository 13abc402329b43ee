/*
 * Calls the game's repositories against a test server and checks both directions: how a call's
 * arguments are written into path and form, and what its reply changes in the player's data. The
 * fixture sets up managers, addresses and a few master rows. A test sets the next answer with
 * reply, awaits a call on the stage, and then reads asked or the stores. Some tests also cancel a
 * call or send replies that can't be read, to see what stays unchanged.
 */
#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Api/Repository/Account/VerApiRepository.h"
#include "Scripts/Api/Repository/Castle/DutyApiRepository.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Api/Repository/Sorties/WalkApiRepository.h"
#include "Scripts/Api/Repository/Stories/StoryApiRepository.h"
#include "Scripts/Api/Repository/Swords/EquipApiRepository.h"
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"
#include "Scripts/Api/Repository/Trade/TradeApiRepository.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Records/Swords/EquipApi.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"
#include "Tests/Support/TestServer.h"

using namespace Morvek;

namespace {

struct Repositories : testing::Test {
    GameStage stage;
    // Until reply is called, each request is answered with an empty object, which is enough for
    // tests that only look at what was asked.
    TestServer server {[](const TestServer::Request&) { return TestServer::Reply {"{}"}; }};
    PlayerData& player = PlayerData::Current();

    Repositories()
    {
        GameObject& managers = GameObject::Create("Managers");
        managers.AddComponent<ApptimeManager>().SetNow(*ParseDateTime("2026-07-26 18:00:00"));
        RequestManager& requests = managers.AddComponent<RequestManager>();
        requests.AppUrl = "https://app.game.test/app";
        requests.WwwUrl = "https://www.game.test";
        // Replies write into it and the tests read through it, so it must exist before the first
        // call.
        player.SwordPartyData.emplace();
        LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"Name", "Asanagi"}}});
        LoadRows<ConsumableMasterTable>({{{"ConsumableId", "5"}, {"BaseId", "5"}, {"LimitNum", "99"}},
                                         {{"ConsumableId", "9"}, {"BaseId", "9"}, {"LimitNum", "99"}}});
    }

    void reply(std::string inText)
    {
        // The text is copied into the handler and answers every request from now on, until reply
        // is called again.
        server.SetHandler([=](const TestServer::Request&) { return TestServer::Reply {inText}; });
    }
    // What was asked last: the path and the form.
    std::string asked() const
    {
        const TestServer::Request request = server.Requests().back();
        // Cuts the query from uid= on, along with the sign before it. Without uid= the search
        // gives npos, and the whole path stays with its query. The space is written even if the
        // form is empty. At least one request must have been made.
        return Format("{} {}", request.path.substr(0, request.path.find("uid=") - 1), request.body);
    }
};

}

TEST_F(Repositories, WriteEachKindOfValueAsTheServerReadsIt)
{
    // Truth values go out as 0 and 1.
    stage.Await(EquipApiRepository::SetAutoEquip(5, false, true, {}));
    EXPECT_EQ(asked(), "/app/equip/autosetequip sword_serial_id=5&is_event=0&is_firstattack=1");
    stage.Await(TradeApiRepository::TreasureBoxReset(3, {}));
    EXPECT_EQ(asked(), "/app/trade/treasureboxreset item_id=3");
    // Numbers of a list are joined by commas, which the form writes as %2C. The empty list below
    // still sends its key, with nothing behind it.
    stage.Await(ForgeApiRepository::ForgeDismantle({7, 12}, {}));
    EXPECT_EQ(asked(), "/app/forge/dismantle serial_id=7%2C12");
    stage.Await(ForgeApiRepository::ForgeDismantle({}, {}));
    EXPECT_EQ(asked(), "/app/forge/dismantle serial_id=");
    // A tiny coordinate must be written out in digits, not with an exponent like -2e-05.
    stage.Await(WalkApiRepository::Log(51.5, -0.00002, 0, true, 3, 4, {}));
    EXPECT_EQ(asked(),
              "/app/walk/log latitude=51.5&longitude=-0.00002&direction=0&lock_location=1"
              "&mapbox_access_count=3&cache_hit_count=4");
}

TEST_F(Repositories, LeaveOutWhatIsNotGiven)
{
    stage.Await(StoryApiRepository::Update({4}, {}));
    EXPECT_EQ(asked(), "/app/story/update story_id=4");
    // An empty list that is given still sends scene_id=, while the first call, which gives none,
    // sends no such key.
    stage.Await(StoryApiRepository::Update({4, 5}, {}, std::vector<int>(), 3));
    EXPECT_EQ(asked(), "/app/story/update story_id=4%2C5&scene_id=&sword_id=3");
    stage.Await(StoryApiRepository::Sally({}, 1));
    EXPECT_EQ(asked(), "/app/story/sally ");
}

TEST_F(Repositories, BlockTheScreenUntilTheReplyIsThere)
{
    const auto isLocked = [this] { return stage.Manager().GetIsWallMaskLocked(); };
    // The lock is there as soon as the call returns, before any reply was awaited.
    const auto locked = EquipApiRepository::RemoveAll(5, {});
    EXPECT_TRUE(isLocked());
    stage.Await(locked);
    EXPECT_FALSE(isLocked());

    // Changing a party's order is a call that doesn't lock the screen.
    const auto unlocked = PartyApiRepository::ChangeParty(PartyPlace(0), PartyPlace(1), {});
    EXPECT_FALSE(isLocked());
    stage.Await(unlocked);

    CancellationSource source;
    const auto cancelled = EquipApiRepository::RemoveAll(5, source.Token());
    // A cancelled call has to take its lock away too, or the screen would stay blocked with no
    // reply to free it.
    source.Cancel();
    EXPECT_THROW(stage.Await(cancelled), Cancelled);
    EXPECT_FALSE(isLocked());
}

TEST_F(Repositories, BringAllStoresUpToDate)
{
    // One reply carries swords, items, money, the mission count and a flag. Each goes to its own
    // store, and the record returned to the caller holds the mission count as well.
    reply(R"({"sword":{"11":{"serial_id":11,"sword_id":3}},"party":{"1":{"party_no":1,"status":1,"slot":{}}},
              "item":{"5":{"consumable_id":5,"num":2}},"currency":{"money":70},"mission":4,
              "is_auto_fatigue_recover":true})");
    player.Point = 30;
    const SallyApi top = stage.Await(SallyApiRepository::Sally({}));
    EXPECT_EQ(top.mission, 4);
    EXPECT_EQ(player.SwordPartyData->SwordList.size(), 1u);
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 2);
    EXPECT_EQ(player.money, 70);
    EXPECT_EQ(player.Point, 30) << "this reply tells nothing of Shu Gold";
    EXPECT_EQ(player.MissionCount, 4);
    EXPECT_TRUE(player.IsAutoFatigueRecover);
}

TEST_F(Repositories, DoWithoutWhatHomesSummaryLeavesOut)
{
    player.IsTradeOpen = true;
    // The reply has no word on trade. Reading that as false would close what was open.
    reply(R"({"party":{},"news":[]})");
    stage.Await(HomeApiRepository::Index({}));
    EXPECT_TRUE(player.IsTradeOpen);
}

TEST_F(Repositories, KeepEquipmentTypesUntilToldOtherwise)
{
    const auto countAfter = [this](std::string text) {
        reply(std::move(text));
        stage.Await(PartyApiRepository::PartyList({}));
        return player.SwordPartyData->EquipTypeDic.Count();
    };
    // An object with one entry sets one type, a reply without the key keeps it, and an empty list
    // clears it. Lacking and empty must therefore not be read alike.
    EXPECT_EQ(countAfter(R"({"equip_type_list":{"1":[{"soldier_type":2}]}})"), 1);
    EXPECT_EQ(countAfter("{}"), 1);
    EXPECT_EQ(countAfter(R"({"equip_type_list":[]})"), 0);
}

TEST_F(Repositories, ApplyNothingMoreAfterAReplyThatMakesNoSense)
{
    player.steel = 7;
    // The time can't be read, and the steel in the same reply must then not arrive: it stays 7 and
    // doesn't become 5.
    reply(R"({"slot_no":1,"finished_at":"soon","resource":{"steel":5}})");
    EXPECT_THROW(stage.Await(ForgeApiRepository::Start(0, 1, false, {}, 0, {})), std::invalid_argument);
    EXPECT_EQ(player.steel, 7);

    reply(R"({"story":[{"party":{"first":{}}}]})");
    EXPECT_THROW(stage.Await(StoryApiRepository::Sally({})), JsonException);
}

TEST_F(Repositories, ChooseASortieOnlyWhenTheServerAgrees)
{
    CancellationSource source;
    // Places count from 0, so place 3 is party 4. The chosen party is kept although the call is
    // cancelled, but the episode is set only once the reply is there.
    const auto cancelled = SallyApiRepository::SallySally(6, 2, PartyPlace(3), source.Token());
    source.Cancel();
    EXPECT_THROW(stage.Await(cancelled), Cancelled);
    EXPECT_EQ(player.QuestTopSelectedPartyId, 4);
    EXPECT_EQ(player.SelectEpisodeId, 0);

    stage.Await(SallyApiRepository::SallySally(6, 2, FIRST_PARTY, {}));
    EXPECT_EQ(asked(), "/app/sally/sally episode_id=6&field_id=2&party_no=1");
    EXPECT_EQ(player.SelectEpisodeId, 6);
}

TEST_F(Repositories, NameTheSwordsOfTheNextDuty)
{
    player.SwordPartyData->AddSword(Make<SwordBaseData>());
    // The sword's SwordId leads to the master row of the fixture, from which its name is taken.
    player.SwordPartyData->SwordList[0]->SerialId = 11;
    player.SwordPartyData->SwordList[0]->SwordId = 3;
    // The six serial ids are written in pairs, for horse, field and bout. The 0 in the first place
    // means nobody and gives an empty name, and 11 in the second gives Asanagi.
    stage.Await(DutyApiRepository::PresetUpdate({0, 11, 0, 0, 0, 0}, {}));
    EXPECT_EQ(asked(),
              "/app/duty/preset_update horse_id1=0&horse_id2=11&field_id1=0&field_id2=0&bout_id1=0&bout_id2=0");
    EXPECT_EQ(DutySituationManager::SwordArray(), (DutySituationManager::SwordNames {"", "Asanagi"}));

    // A sword that nobody has changes no names.
    EXPECT_THROW(stage.Await(DutyApiRepository::PresetUpdate({0, 999, 0, 0, 0, 0}, {})), std::out_of_range);
    EXPECT_EQ(DutySituationManager::SwordArray(), (DutySituationManager::SwordNames {"", "Asanagi"}));
}

TEST_F(Repositories, AddWhatAPinBrings)
{
    UserItemDataManager::SetItemNum(5, 3);
    // With this result nothing is spent: the count of item 5 stays 3.
    reply(R"({"result":2})"); // too near to the last one
    stage.Await(WalkApiRepository::Pin(1, 2, 5, {}));
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 3);

    // With result 1 the pin costs one of item 5, so 3 become 2, though the reply doesn't mention
    // that item. Of item 9 the new level brings 2 and the weekly reward with status 2 brings 1,
    // together 3. The 50 with status 1 are not added, nor does the reward of item_type 2 count for
    // it.
    reply(R"({"result":1,
              "walk_level_up":{"rewards":[{"item_type":1,"item_id":9,"item_num":2},{"item_type":2,"item_id":9}],
                               "player":{"level":8,"exp":30,"level_up_money":100}},
              "weekly_reward":[{"status":1,"reward":{"item_type":1,"item_id":9,"item_num":50}},
                               {"status":2,"reward":{"item_type":1,"item_id":9,"item_num":1}}]})");
    stage.Await(WalkApiRepository::Pin(1, 2, 5, {}));
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 2);
    EXPECT_EQ(UserItemDataManager::GetItemNum(9), 3);
    EXPECT_EQ(player.level, 8);
    EXPECT_EQ(player.money, 100);
}

TEST_F(Repositories, KnowWhatIsLeftOfTheItemThatWokeAnEgg)
{
    UserItemDataManager::SetItemNum(5, 3);
    // Other than with a pin, the reply itself says how many are left, in num.
    reply(R"({"result":1,"sparrow":{"item":{"item_type":1,"item_id":5,"num":2}}})");
    stage.Await(WalkApiRepository::Rehatchable(5, {}));
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 2);
}

TEST_F(Repositories, TellWhenAnEggCameTooLate)
{
    reply(R"({"result":0})");
    // A refusal is no exception: the caller gets the result and has to look at it.
    EXPECT_EQ(stage.Await(WalkApiRepository::Rehatchable(5, {})).result, RehatchableResult::FailedDateChange);
}

TEST_F(Repositories, ReachTheOtherServersBeforeTheLogin)
{
    reply(R"({"url":"https://www.other"})");
    // The address comes with the call and not from RequestManager, so the path lacks the /app of
    // the others.
    EXPECT_EQ(stage.Await(VerApiRepository::Index("https://start.game.test", "2", "1.0", "0", {})).url,
              "https://www.other");
    EXPECT_EQ(asked(), "/ver/index device=2&app_ver=1.0&game_type=0");
    stage.Await(LoginApiRepository::SpToWww("12", "a&b", "2", "1", {}));
    // These values stand in the query and not in the form, hence the space at the end with nothing
    // after it. The & inside the password must be escaped, or it would begin another value.
    EXPECT_EQ(asked(), "/login/sp?sp_id=12&passwd=a%26b&device=2&lang_id=1 ");
}

TEST_F(Repositories, ReadTheEncryptedReply)
{
    // The start block must have the cipher's block size. It travels with the data, both written in
    // hex, while the key is taken from the game's own settings on both sides.
    const Bytes start(Aes::BLOCK_SIZE, 7);
    const std::string plain = R"({"token":"once","user":{"name":"Keeper"}})";
    JsonValue encrypted;
    encrypted.Set("iv", ToHex(start));
    encrypted.Set("data", ToHex(Aes::Encrypt(Aes::Mode::Cbc, AsBytes(MorvekConf::BattleKey()), start, AsBytes(plain))));
    reply(encrypted.Write());
    EXPECT_EQ(stage.Await(UserApiRepository::CheckDelete({})).token, "once");
}

TEST_F(Repositories, RaiseTheTutorialButNeverLowerIt)
{
    player.tutorial = 5;
    reply(R"({"tutorial":6,"party":{"1":{"party_no":1}}})");
    const JsonValue party = stage.Await(TutorialApiRepository::PartyJson(FIRST_PARTY, 1, 42, {}));
    EXPECT_EQ(asked(), "/app/tutorial/party party_no=1&order=1&serial_id=42");
    // The caller gets the reply's JSON as it came, along with the update of the player.
    EXPECT_EQ(party["party"]["1"]["party_no"].Int(), 1);
    EXPECT_EQ(player.tutorial, 6);

    // None of these may change the 6: three are lower, and 15 is refused although it is higher, so
    // there is an upper bound too.
    for (const char* const step : {"0", "-1", "15", "5"}) {
        reply(Format(R"({{"tutorial":{}}})", step));
        stage.Await(TutorialApiRepository::EquipJson(7, 42, 0, {}));
        EXPECT_EQ(player.tutorial, 6) << step;
    }
    // A battle's reply brings its step along, and this takes it over with no request of its own.
    TutorialApiRepository::UpdateBattle(BattleBattleApi {.tutorial = 7});
    EXPECT_EQ(player.tutorial, 7);

    const size_t count = server.Requests().size();
    // A step this large is passed over: the call is done at once and the server hears nothing. The
    // 1 is widened before the shift, because an int can't be shifted by 40.
    EXPECT_TRUE(TutorialApiRepository::Update(uint64_t(1) << 40, {}).IsDone());
    EXPECT_EQ(server.Requests().size(), count);
}
