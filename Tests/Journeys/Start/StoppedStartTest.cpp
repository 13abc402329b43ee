/*
 * Plays the start of the game against a server with canned replies and checks where the player
 * ends up when the start is cut short. A test that needs a stored account saves it first, then
 * sets up the server with replies from answer(), and only then lets the stage run. The game's own
 * requests pick the replies, so a test steers it through the JSON alone. What the player sees, the
 * scene, the stored account and the requests counted by the server are the evidence.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Platform.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Tests/Journeys/Journey.h"
#include "Tests/Support/TestPage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

// Starts that the server ends early. Each path gets a whole reply.
class StoppedStart : public Journey {
protected:
    using Replies = std::map<std::string, std::string, std::less<>>;

    static std::string version(bool inIsUpdateNeeded = false)
    {
        // Doubled braces stand for plain ones in Format, and the single {} takes the flag:
        // version(true) gives "is_verup":true.
        return Format(R"({{"url":"https://www.morvek.test","url_static":"https://static.morvek.test","is_verup":{},)"
                      R"("is_debug":true,"copyright":"© Morvek"}})",
                      inIsUpdateNeeded);
    }
    static TestServer::Handler answer(Replies inReplies)
    {
        // The query is cut off before the lookup, so "/login/sp?a=1" finds the reply for
        // "/login/sp". Without a question mark find() gives npos and substr() keeps the whole
        // path. An unlisted path gets "{}", a reply with no fields.
        return [replies = std::move(inReplies)](const TestServer::Request& request) -> TestServer::Reply {
            const auto found = Find(replies, request.path.substr(0, request.path.find('?')));
            return {.body = found ? *found : "{}"};
        };
    }
    static void haveAccount()
    {
        GameDataManager::Save(GameDataManager::SAVE_KEY_NAME_PLAY_TYPE, GameDataManager::SAVE_VALUE_NAME_PLAY_TYPE);
        GameDataManager::SaveUserData("7", "willow", true);
    }
};

TEST_F(StoppedStart, LeadsToTheStoreWhenTheApplicationIsTooOld)
{
    haveAccount();
    const TestServer server(answer({{"/ver/index", version(true)}}));
    waitFor("SingleButton");
    // The button has to stay usable: the first tap makes one opened address, the second makes two.
    for (const int visits : {1, 2}) {
        stage.Tap("SingleButton");
        stage.Pass(1);
        EXPECT_EQ(Launcher::Opened().size(), size_t(visits));
    }
    EXPECT_TRUE(Launcher::Opened().back().starts_with("market://details?id="));
    EXPECT_TRUE(stage.CanSee("SingleButton"));
    EXPECT_EQ(server.Count("/login/sp"), 0u);
}

TEST_F(StoppedStart, TellsOfMaintenance)
{
    haveAccount();
    const TestServer server(answer({{"/ver/index", version()}, {"/login/sp", R"({"status":97})"}}));
    waitFor("NoticeButton");
    EXPECT_EQ(Scenes::CurrentName(), SceneData::SCENE_MAINTENANCE);
}

TEST_F(StoppedStart, ShowsTheNewsWhenMaintenanceEndsTheVeryFirstRequest)
{
    const TestServer server(answer({{"/ver/index", R"({"status":97})"}}));
    press("NoticeButton");
    // The last request is looked at only once there is a second one, because the first was the
    // version check itself.
    EXPECT_TRUE(stage.Until([&] { return server.Requests().size() > 1; }));
    EXPECT_TRUE(server.Requests().back().path.contains("notice"));
}

TEST_F(StoppedStart, TellsOfNewResourcesBeforeAnyTextIsDownloaded)
{
    const TestServer server(answer({{"/ver/index", R"({"status":96})"}}));
    waitToSee("ReturnToTitleButton");
    // The server sends no text here, so the words of the popup have to come with the game.
    EXPECT_NE(LocalizationKeys::COMMON::TEXT::POPUP_UPDATE_RESOURCE_TEXT.Text(), "");
}

TEST_F(StoppedStart, OffersATakeoverWhenThePasswordIsDamaged)
{
    haveAccount();
    // This must follow haveAccount(), which would write a good password over it. The damage has to
    // be noticed on the device, as no login may be sent.
    Files::Write(GameDataManager::GetFilePath(GameDataManager::USER_DATA_NAME_PASS),
                 std::string_view("\x18twelve byte"));
    const TestServer server(answer({{"/ver/index", version()}}));
    waitFor("StartGameButton");
    EXPECT_EQ(server.Count("/login/sp"), 0u);
}

TEST_F(StoppedStart, TellsOfAGuestAccountThatIsNone)
{
    // Both fields have the wrong shape, null and a list. The player must see an error, and no id
    // may be stored from such a reply.
    const TestServer server(answer({{"/ver/index", version()}, {"/sp/guest", R"({"sp_id":null,"passwd":[]})"}}));
    waitFor("StartGameButton");
    stage.Find("StartGameButton").GetComponent<Button>()->SetInteractable(true); // this server has no terms to agree to
    for (const char* const button : {"StartGameButton", "GameStartButton", "YesButton"}) {
        press(button);
    }
    waitToSee("ErrorText");
    EXPECT_FALSE(GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID));
}

TEST_F(StoppedStart, ShutsOutABannedPlayer)
{
    haveAccount();
    const TestServer server(answer({{"/ver/index", version()}, {"/login/sp", R"({"is_ban":true,"is_regist":true})"}}));
    waitFor("Message");
    EXPECT_EQ(Scenes::CurrentName(), SceneData::SCENE_BAN_ERROR);
}

TEST_F(StoppedStart, BeginsAnewWhenTheAccountIsDeleted)
{
    haveAccount();
    // Both flags are set on purpose: deletion has to win over the ban. The start then runs a
    // second time without an account, hence two version checks.
    const TestServer server(answer({{"/ver/index", version()}, {"/login/sp", R"({"is_delete":true,"is_ban":true})"}}));
    waitFor("StartGameButton");
    EXPECT_FALSE(GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID));
    EXPECT_EQ(server.Count("/ver/index"), 2u);
}

TEST_F(StoppedStart, ComesBackAfterALostSession)
{
    haveAccount();
    TestServer server(answer({{"/ver/index", version()}, {"/login/sp", R"({"status":1})"}}));
    waitFor("ApplyButton");
    // The replies are swapped before the tap, so the ban scene can only come from a second login.
    server.SetHandler(answer({{"/ver/index", version()}, {"/login/sp", R"({"is_ban":true})"}}));
    stage.Tap("ApplyButton");
    waitFor("Message");
    EXPECT_EQ(Scenes::CurrentName(), SceneData::SCENE_BAN_ERROR);
}

TEST_F(StoppedStart, ReachesThePageAroundItInABrowser)
{
    SetPlatform(Platform::Browser);
    TestPage page;
    // The game must have set its callback before the test can hand it a reply in place of the
    // page.
    ASSERT_TRUE(stage.Until([&page] { return bool(page.onSuccess); }));
    page.onSuccess(R"({"status":0,"is_ban":true})");
    waitToSee("ErrorText");
}

TEST_F(StoppedStart, WaitsForTheNetwork)
{
    HostMap::Set("*", {"127.0.0.1", 1}); // nobody listens there
    waitToSee("ReturnButton", 300);
    see("NoNetwork");
    // The server comes up only after the failure was seen and before the tap, so that the new
    // attempt gets an answer.
    const TestServer server(answer({{"/ver/index", version()}}));
    stage.Tap("ReturnButton");
    waitFor("StartGameButton");
}

}
}
