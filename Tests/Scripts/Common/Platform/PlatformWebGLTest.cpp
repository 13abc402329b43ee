/*
 * Logs in as a browser game does, with the test playing the web page. InitLogin posts through the
 * page, page.onSuccess hands a JSON reply to the game, and frames run until the reply shows in the
 * player's data, the request manager or the error popup. A test therefore has to start the login
 * before it answers, and to wait before it looks.
 */
#include "Scripts/Common/Platform/PlatformWebGL.h"

#include "Engine/Device/Platform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestPage.h"

namespace Morvek {
namespace {

class PlatformWebGLTest : public testing::Test {
protected:
    // The body runs after the members below are made, so the stage and both managers exist when
    // the platform changes.
    PlatformWebGLTest() { SetPlatform(Platform::Browser); }

    GameStage stage;
    TestPage page;
    RequestManager& requests = GameObject::Create("Requests").AddComponent<RequestManager>();
    WebGLPluginManager& bridge = GameObject::Create("Bridge").AddComponent<WebGLPluginManager>();
};

TEST_F(PlatformWebGLTest, TellsABannedPlayerWithoutLeavingTheScene)
{
    const auto platform = Make<PlatformWebGL>();
    const Task<> login = platform->InitLogin(false, {});
    // The status is 0 here, so is_ban has to stop the login by itself; the address and the version
    // are taken over all the same.
    page.onSuccess(R"({"status":0,"is_ban":true,"url_system":"https://web.test","version":"1.2"})");
    const GameObject& popup = stage.Manager().ErrorPopup().GetGameObject();
    ASSERT_TRUE(stage.Until([&popup] { return popup.IsActive(); }));
    EXPECT_EQ(popup.FindDeep("ErrorText")->GetComponent<Text>()->GetText(),
              LocalLocalizationKeys::SCENE::BANERROR::MESSAGE.Text());
    EXPECT_EQ(requests.WwwUrl, "https://web.test");
    EXPECT_EQ(PlayerData::Current().WebGLVersion, "1.2");
    // The login stays pending, so whoever awaits it doesn't go on to the next scene.
    EXPECT_FALSE(login.IsDone());
}

TEST_F(PlatformWebGLTest, LogsInThroughThePageAfterTheChoiceOfAServer)
{
    requests.WwwUrl = "https://web.test";
    const auto platform = Make<PlatformWebGL>(true);
    const Task<> login = platform->InitLogin(false, {});
    ASSERT_EQ(page.posts.size(), 1u);
    EXPECT_EQ(page.posts[0].text, R"(https://web.test/login?uid= {"device":"1","game_type":"2","lang_id":"1"})");
    // The url in this reply becomes the host of the second post.
    page.onSuccess(R"({"status":0,"is_regist":true,"url":"https://app.test"})");
    ASSERT_TRUE(stage.Until([this] { return page.posts.size() == 2; }));
    EXPECT_EQ(page.posts[1].text, R"(https://app.test/login?uid= {"lang_id":"1"})");
    page.onSuccess(R"({"status":0,"user_id":"7","url_static":"https://static.test"})");
    ASSERT_TRUE(stage.Until([] { return PlayerData::Current().UID == "7"; }));
    EXPECT_EQ(UrlUtil::GetStreamingAssetsFilePath(), "https://static.test/webgl");
}

}
}
