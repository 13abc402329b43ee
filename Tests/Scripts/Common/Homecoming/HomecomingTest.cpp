/*
 * Plays two returns from start to end, a sword called back from its journey and a duty that is
 * finished, against a local server with prepared replies. The fixture builds the managers, bundles
 * and table rows that the popups and story scenes need; a test then fills in the replies, starts
 * the flow and taps through what appears. The results are checked in three places: the requests
 * that were sent, the state of the managers, and the screen, which must not stay black.
 */
#include "Engine/Data/Json.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Common/Homecoming/DutyReport.h"
#include "Scripts/Common/Homecoming/TrainingJourney.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/MasterRows.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tests/Support/TestServer.h"

using namespace Morvek;

namespace {

// Those who were away come home.
struct Homecoming : testing::Test {
    GameStage stage;
    // Runs for each request and looks the reply up at that moment, so a test may change the
    // replies between two steps but must set them before it starts the flow.
    TestServer server {[this](const TestServer::Request& request) {
        // Without a "?" the search gives npos, and the whole path is kept.
        const std::filesystem::path path = request.path.substr(0, request.path.find('?'));
        if (request.method == "GET") // the scrolls and the item popup come in bundles
            return TestServer::Reply {
                Files::ReadText(ProjectFolder() / "build/content/static/android" / path.filename())};
        // A path without a prepared reply gets an empty text.
        return TestServer::Reply {replies[path]};
    }};
    std::map<std::string, std::string> replies;
    PlayerData& player = PlayerData::Current();

    // The order matters: the managers are marked to stay before the change of scene that would
    // otherwise take them away, and the asset key is set before the bundles are initialized.
    Homecoming()
    {
        stage.AddScene("Home", "Object Home\n  PlainScene Scene\n  Camera Camera\n  Canvas Canvas camera=Camera\n");
        GameObject& managers =
            Clone(stage.ReadView("Object Managers\n  + PopupManager\n  + GarbageManager\n  + ColorManager\n"
                                 "  + AdvManager\n  + CommonItemManager\n"
                                 "  + ConfSwordSpriteManager\n  + SwordPoolingManager\n  + SwordIconDownloadManager\n"
                                 "  + CommonPopupManager systemFont=SystemFont kaishoFont=KaishoFont\n",
                                 "Managers"));
        managers.KeepAcrossScenes();
        // A fixed clock keeps the times in the tests meaningful: the sword's journey below still
        // has 30 hours to go, and the duty's time lies one hour back.
        managers.AddComponent<ApptimeManager>().SetNow(*ParseDateTime("2026-07-26 18:00:00"));
        managers.AddComponent<RequestManager>().AppUrl = "https://app.game.test";
        stage.GoTo(MorvekScene::Home);
        AssetBundleManager::SetAssetEncryptKey(Files::ReadText(ProjectFolder() / "build/content/asset_key"));
        stage.Await(AssetBundleManager::Instance()->Initialize("https://static.game.test/asset", {}));
        stage.Await(CommonPopupManager::Instance()->LoadFont({})); // as the title does, before loads overlap
        // The ids 3 and 2 are one sword before and after its journey, as the reply to
        // "/home/checkback" below uses them.
        LoadRows<SwordMasterTable>({{{"SwordId", "3"}, {"BaseId", "1"}, {"Name", "Tomoshibi"}, {"Rarity", "1"}},
                                    {{"SwordId", "2"}, {"Name", "Tomoshibi"}, {"Rarity", "2"}}});
        LoadRows<ConsumableMasterTable>({{{"ConsumableId", "9"}, {"BaseId", "9"}, {"Name", "鳩"}, {"LimitNum", "99"}}});
        LoadRows<VoiceMasterTable>(
            {{{"SwordId", "3"}, {"VoiceCategory", "5"}, {"Type", "1"}, {"FileName", "lost"}},
             {{"SwordId", "2"}, {"VoiceCategory", "24"}, {"Type", "1"}, {"FileName", "celebrate"}}});
        LoadRows<SwordTypeMasterTable>({MasterRowColumns()});
        LoadRows<FurnitureMasterTable>({{{"FurnitureId", "1"}, {"Type", "1"}}});
        player.SwordPartyData.emplace();
        player.secretary = 3;
        player.furniture_id = 1;
    }

    // Taps through the story, if there is one.
    void readUntil(const std::function<bool()>& inCondition)
    {
        // Waits in up to 40 steps of 0.5 and taps between them. It gives up silently, so callers
        // have to check the outcome themselves.
        for (int taps = 0; taps < 40 && !stage.Until(inCondition, 0.5); ++taps) {
            // During a fade or on a black screen no tap is made, even if the button counts as
            // visible.
            if (stage.CanSee("NextMessageButton") && !stage.Manager().IsFading() && !stage.Manager().IsBlackScreen())
                stage.Tap("NextMessageButton");
        }
    }

    TestServer::Request lastPost() const
    {
        std::vector<TestServer::Request> requests = server.Requests();
        // Bundle downloads are GET requests and may come after the last call to the game, so they
        // are taken out. At least one POST must have been sent, because back() needs an element.
        std::erase_if(requests, [](const TestServer::Request& request) { return request.method != "POST"; });
        return requests.back();
    }
};

}

TEST_F(Homecoming, ASwordIsCalledBackForAnItem)
{
    KiwameManager::SetInfo(
        Json::Read<ControllerHome::REvolution>(R"({"back":{"serial_id":5,"finished_at":"2026-07-28 00:00:00"}})"));
    int completed = 0;
    // The popup is opened anew for each case; the counter shows whether the return was carried
    // through.
    const auto offer = [&] { TrainingJourney::OpenReturnConfirmPopup(5, {}, [&] { ++completed; }, {}); };
    // The player has no recall item yet, so the popup offers the shop instead of the question.
    offer();
    ASSERT_TRUE(stage.Until([&] { return stage.CanSee("ShopButton"); })) << "there is no item";
    stage.Pass(1);
    stage.Tap("CloseButton");
    stage.Pass(1);
    EXPECT_EQ(server.Count("/home"), 0u);

    UserItemDataManager::SetItemNum(ItemData::ID_RECALL, 3);
    // The refusal must come first: a successful return ends the journey, and there would be
    // nothing left to call back.
    for (const bool isBack : {false, true}) {
        // An empty object says that the sword is not back, and then "/home/back" must not be
        // called, as that request spends an item.
        replies = {{"/home/checkback", isBack ? R"({"is_back":true,"old_sword_id":3,"new_sword_id":2})" : "{}"},
                   {"/home/back", R"({"item":{"9":{"consumable_id":9,"num":2}}})"}};
        offer();
        ASSERT_TRUE(stage.Until([&] { return stage.CanSee("YesButton"); }));
        stage.Pass(1);
        stage.Tap("YesButton");
        // In the refused round the counter stays at 0, so this runs through all its tries before
        // the checks.
        readUntil([&] { return completed > 0 && !stage.Manager().IsBlackScreen(); });
        EXPECT_FALSE(stage.Manager().IsBlackScreen());
        // The bool counts as 0 or 1, so one line covers both rounds.
        EXPECT_EQ(completed, isBack);
        EXPECT_EQ(server.Count("/home/back"), isBack);
        EXPECT_EQ(KiwameManager::HasBack(), !isBack);
    }
    // The request names the item by its consumable id, the 9 of the row loaded above.
    EXPECT_EQ(lastPost().Field("item_id"), "9");
}

TEST_F(Homecoming, ADutyEndsOnce)
{
    DutySituationManager::SetData({3}, "2026-07-26 17:00:00");
    // The two raw texts are joined into one JSON object. Its talk names sword 3 as the speaker,
    // with 3 on the left and 2 on the right.
    replies = {{"/duty/complete",
                R"({"type":1,"sword":{"5":{"serial_id":5,"sword_id":3}},"talk":{"serifs":[{"sword_id":3}],)"
                R"("swords":{"left":{"sword_id":3},"right":{"sword_id":2}}}})"}};
    // Kept and not awaited, because the story goes on only when somebody taps.
    const Task<> report = DutyReport::StartAdv({});
    readUntil([&] { return report.IsDone(); });
    // With the duty already reported, a second call must end by itself, without a story to tap
    // through and without a second request.
    stage.Await(DutyReport::StartAdv({}));
    EXPECT_EQ(server.Count("/duty/complete"), 1u);
    EXPECT_EQ(DutySituationManager::Status(), DutySituationStatusType::Waiting);
    EXPECT_FALSE(stage.Manager().IsBlackScreen());
}
