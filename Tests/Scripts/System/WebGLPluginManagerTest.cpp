/*
 * Drives the browser bridge against a fake page that records posts and lets the test answer them
 * by hand through its callbacks. A post travels from the bridge to the page, and its answer either
 * finishes the waiting task or, after failures or silence, opens the error popup and leaves the
 * task waiting. The fixture gives each test a fresh stage, page and bridge, and the tests move the
 * time forward themselves.
 */
#include "Scripts/System/Browser/WebGLPluginManager.h"

#include "Engine/Device/Platform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestPage.h"

namespace Morvek {
namespace {

struct RName {
    std::string name;
    RECORD(RName, name)
};

class BridgeTest : public testing::Test {
protected:
    // Gives an empty text while the popup is closed, so a search for an error code also fails when
    // no popup was shown.
    std::string popupText()
    {
        const GameObject& popup = stage.Manager().ErrorPopup().GetGameObject();
        return popup.IsActive() ? popup.FindDeep("ErrorText")->GetComponent<Text>()->GetText() : "";
    }

    GameStage stage;
    TestPage page;
    RequestManager& requests = GameObject::Create("Requests").AddComponent<RequestManager>();
    WebGLPluginManager& bridge = GameObject::Create("Bridge").AddComponent<WebGLPluginManager>();
};

TEST_F(BridgeTest, PostsThroughThePage)
{
    PlayerData::Current().UID = "7";
    const auto post = bridge.PostRequestAsync("https://h.test/login", {{"device", "1"}}, {});
    // The first post is still open, so this one ends at once without reaching the page.
    stage.Await(bridge.PostRequestAsync("https://h.test/second", {}, {}));
    ASSERT_EQ(page.posts.size(), 1u) << "one at a time";
    EXPECT_EQ(page.posts[0].text, R"(https://h.test/login?uid=7 {"device":"1"})");
    // The answer is a JSON text wrapped in a JSON string. Unwrapping gives {"name":"a\/b"}, and
    // reading that gives a/b.
    page.onSuccess(R"("{\"name\":\"a\\/b\"}")");
    stage.Await(post);
    EXPECT_EQ(bridge.GetResponseData<RName>().name, "a/b");
}

TEST_F(BridgeTest, RepeatsWhatFailed)
{
    const auto post = bridge.PostRequestAsync("https://h.test/x", {}, {});
    // The waits grow by 0.7 seconds: 1.4, 2.1, 2.8 and 3.5 between the five posts. An error
    // without a text counts like one with a text. After the fifth failure no further post follows.
    for (size_t i = 1; i <= 5; ++i) {
        ASSERT_TRUE(stage.Until([&] { return page.posts.size() == i; }));
        page.onError(i < 3 ? "" : "offline");
    }
    stage.Pass(10);
    EXPECT_FALSE(post.IsDone());
    EXPECT_EQ(page.posts.size(), 5u);
    for (size_t i = 1; i < 5; ++i)
        EXPECT_NEAR(page.posts[i].time - page.posts[i - 1].time, 0.7 * double(i + 1), 0.1);
    EXPECT_NE(popupText().find("401000"), std::string::npos);
}

TEST_F(BridgeTest, IgnoresAnswersThatComeTooLate)
{
    const auto post = bridge.PostRequestAsync("https://h.test/x", {}, {});
    // Eleven seconds of silence are enough to open the popup, yet the task goes on waiting.
    stage.Pass(11);
    EXPECT_TRUE(stage.Manager().ErrorPopup().IsActive());
    stage.Pass(50);
    page.onSuccess("{}");
    stage.Pass(1);
    EXPECT_FALSE(post.IsDone());
    EXPECT_NE(popupText().find("401000"), std::string::npos);

    stage.Manager().ErrorPopup().Disable();
    const auto login = bridge.GetLoginResult({});
    // An answer without any content does not complete a login; the popup closed above opens again.
    page.onSuccess("{}");
    stage.Pass(1);
    EXPECT_FALSE(login.IsDone());
    EXPECT_TRUE(stage.Manager().ErrorPopup().IsActive());
}

TEST_F(BridgeTest, AnEmptyReplyIsNone)
{
    const auto post = bridge.PostRequestAsync("https://h.test/x", {}, {});
    // The result is the same as with no answer at all: the task stays open and the popup shows its
    // code.
    page.onSuccess("");
    stage.Pass(61);
    EXPECT_FALSE(post.IsDone());
    EXPECT_NE(popupText().find("401000"), std::string::npos);
}

TEST_F(BridgeTest, ACancelledPostFreesTheWay)
{
    CancellationSource caller;
    const auto abandoned = bridge.PostRequestAsync("https://h.test/first", {}, caller.Token());
    // Keeps the first post's callback, because the second post puts its own in its place.
    const auto lateAnswer = page.onSuccess;
    caller.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(abandoned)));

    const auto post = bridge.PostRequestAsync("https://h.test/second", {}, {});
    ASSERT_EQ(page.posts.size(), 2u);
    // The answer to the cancelled post arrives while the second is open and must not be taken for
    // its result.
    lateAnswer(R"({"name":"first"})");
    page.onSuccess(R"({"name":"second"})");
    stage.Await(post);
    EXPECT_EQ(bridge.GetResponseData<RName>().name, "second");
}

TEST_F(BridgeTest, ReloadsThePageWhereOthersReturnToTheTitle)
{
    SetPlatform(Platform::Browser);
    GameObject::Create("Popups").AddComponent<PopupManager>();
    auto& dialogs = *Clone(stage.ReadView("CommonPopupManager Dialogs systemFont=SystemFont", "Dialogs"))
                         .GetComponent<CommonPopupManager>();
    const Task<> dialog = dialogs.ShowReturnToTitlePopup("更新", "本文", {});
    ASSERT_TRUE(stage.Until([&] { return stage.CanSee("ReloadButton"); }));
    stage.Pass(0.5);
    EXPECT_FALSE(stage.CanSee("ReturnToTitleButton"));
    stage.Tap("ReloadButton");
    stage.Await(dialog);
    EXPECT_EQ(page.refreshes, 1);
}

TEST_F(BridgeTest, CarriesErrorReports)
{
    SetPlatform(Platform::Browser);
    requests.AppUrl = "https://app.test";
    ExceptionSender::Throw(ClientException("broken"), false);
    ASSERT_EQ(page.posts.size(), 1u);
    EXPECT_TRUE(page.posts[0].text.starts_with("https://app.test/error/client_report?uid="));
    EXPECT_NE(page.posts[0].text.find(R"("error_code":"100000")"), std::string::npos);

    // The report about this reply carries its length, 120. The reply to that second report is
    // unreadable too but starts no third, otherwise reports would follow each other without end.
    page.onReply(std::string(120, 'x'), true);
    ASSERT_EQ(page.posts.size(), 2u) << "an unreadable reply is reported in its turn, once";
    EXPECT_NE(page.posts[1].text.find(R"("error_code":"400001")"), std::string::npos);
    EXPECT_NE(page.posts[1].text.find("[Method] processReceivedInfo|"), std::string::npos);
    EXPECT_NE(page.posts[1].text.find("[ResponseLength (Text] 120|"), std::string::npos);
    page.onReply("still unreadable", true);
    EXPECT_EQ(page.posts.size(), 2u);
}

TEST_F(BridgeTest, ThePopupAsksBeforeItClearsTheCache)
{
    ErrorPopup& popup = stage.Manager().ErrorPopup();
    popup.Setup("old files", ErrorPopup::Type::CacheClear);
    // Clearing takes two steps. The first button swaps the error text for a question, No leads
    // back, and Yes clears the cache. The next Yes reloads the page.
    popup.Enable();
    stage.Tap("CacheClearButton");
    EXPECT_FALSE(stage.CanSee("ErrorText"));
    stage.Tap("NoButton");
    EXPECT_TRUE(stage.CanSee("ErrorText"));
    EXPECT_EQ(page.clearings, 0);

    stage.Tap("CacheClearButton");
    stage.Picture("CacheQuestion");
    stage.Tap("YesButton");
    EXPECT_EQ(page.clearings, 1);
    stage.Tap("YesButton");
    EXPECT_EQ(page.refreshes, 1);

    // Setting up the open popup for another error must also take away what the cache question left
    // behind.
    popup.Setup("no way on", ErrorPopup::Type::Common);
    EXPECT_TRUE(stage.CanSee("ErrorText"));
    EXPECT_EQ(popup.GetGameObject().FindDeep("CacheClearText")->GetComponent<Text>()->GetText(), "");
}

TEST_F(BridgeTest, ClearsTheCacheUnlessThereIsNone)
{
    int cleared = 0;
    WebGLPluginManager::OnCacheClear([&] { ++cleared; });
    page.isPrivate = true;
    // In private mode the callback still runs, so callers go on, but the page is not asked to
    // clear: two calls, one clearing.
    WebGLPluginManager::OnCacheClear([&] { ++cleared; });
    EXPECT_EQ(cleared, 2);
    EXPECT_EQ(page.clearings, 1);
}

}
}
