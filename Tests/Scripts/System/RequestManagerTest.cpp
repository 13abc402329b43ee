/*
 * Drives the request manager against a test server and simulated frames, and checks what the
 * server receives, what the player sees and what is reported. A test usually sets a handler for
 * the server, starts a request, lets time pass and then reads the popup, the scene or the recorded
 * requests. The server records requests in order of arrival, error reports included, so an index
 * into that list depends on the calls before it. A silent reply is held back until Speak() is
 * called, which lets a test act while a request is under way.
 */
#include "Scripts/System/Requests/RequestManager.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Device/Platform.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

using Reply = TestServer::Reply;
using Manner = Reply::Manner;

// Replies in these tests often carry just one of these fields, or none, and must still be
// accepted; the absent ones keep their defaults.
struct RItemUse {
    int num = 0;
    std::string name;
    RECORD(RItemUse, num, name)
};

// Waits for what doesn't come, and stays dark.
class WaitingScene final : public AbstractScene {
    COMPONENT(WaitingScene, AbstractScene)
private:
    Task<> MorvekSceneStart(Shared<SceneArguments>) override { return Forever(DestroyToken()); }
};
VIEW(WaitingScene)

class RequestManagerTest : public testing::Test {
protected:
    RequestManagerTest()
    {
        // Replies with certain statuses lead to these scenes, so they have to exist before a
        // request is sent.
        stage.AddScene("TokenError", "Object Scene\n  PlainScene Controller\n");
        stage.AddScene("Maintenance", "Object Scene\n  PlainScene Controller\n");
        manager.AppUrl = "https://app.game.test";
        manager.CookieName = "sword";
        manager.CookieValue = "c00kie";
        PlayerData::Current().UID = "77";
    }

    // Requests made here share the token of the fixture's source, so one source.Cancel() ends them
    // together. A test that must cancel one request alone uses its own source.
    Task<RItemUse> use(FormFields inFields = {})
    {
        return manager.PostRequestAsync<RItemUse>("/item/use", source.Token(), std::move(inFields));
    }
    // Gives the tests that need real dialogs a popup manager. It has to outlive scene changes,
    // because the dialogs are opened while scenes come and go.
    void addDialogs()
    {
        GameObject& dialogs =
            Clone(stage.ReadView("Object Dialogs\n  + PopupManager\n"
                                 "  + CommonPopupManager systemFont=SystemFont kaishoFont=KaishoFont\n",
                                 "Dialogs"));
        dialogs.KeepAcrossScenes();
    }
    // Hands the manager a status directly, without a server, so that a test can choose the exact
    // frame in which it arrives.
    void tell(int inStatus)
    {
        manager.CheckResponseStatus(*JsonValue::TryParse(Format(R"({{"status":{}}})", inStatus)));
    }
    ErrorPopup& popup() { return stage.Manager().ErrorPopup(); }
    // Gives an empty string while the popup is closed, even if an old text is still in it, so "no
    // message" can be compared like a message.
    std::string popupText()
    {
        const GameObject* const text = popup().GetGameObject().FindDeep("ErrorText");
        return popup().IsActive() ? text->GetComponent<Text>()->GetText() : "";
    }
    bool shows(std::string_view inButton) { return popup().GetGameObject().FindDeep(inButton)->IsActive(); }
    // Failure reports go to the same server as ordinary requests; this picks them out in order of
    // arrival.
    std::vector<TestServer::Request> reports()
    {
        auto requests = server.Requests();
        std::erase_if(requests, [](const auto& one) { return !one.path.starts_with("/error/client_report"); });
        return requests;
    }

    // The order matters: members are built from top to bottom and destroyed in reverse. The stage
    // comes first, so it is there before the objects are created and is still there when the
    // source and the server go.
    GameStage stage;
    TestServer server {[](const auto&) { return Reply {R"({"num":3,"name":"tea"})"}; }};
    RequestManager& manager = GameObject::Create("Managers").AddComponent<RequestManager>();
    ApptimeManager& clock = GameObject::Create("Clock").AddComponent<ApptimeManager>();
    CancellationSource source;
};

TEST_F(RequestManagerTest, CarriesTokenCookieAndClock)
{
    server.SetHandler([](const auto&) {
        return Reply {R"({"t":"next","now":"2026-04-01 12:00:00","status":"0","num":3,"name":"tea"})"};
    });
    // The first request has no token yet, and its reply brings "next". The second passes a "t" of
    // its own, which wins over the stored one; the third passes none and so carries "next".
    EXPECT_EQ(stage.Await(use({{"consumable_id", "8"}})).name, "tea");
    EXPECT_EQ(stage.Await(use({{"t", "my own"}})).num, 3);
    stage.Await(use());
    stage.Await(manager.PostRequestSimpleAsync("/plain", {}));

    const auto requests = server.Requests();
    // The simple post goes out with an empty body: neither cookie nor token is added to it.
    EXPECT_EQ(requests[3].body, "");
    EXPECT_EQ(requests[0].path, "/item/use?uid=77");
    EXPECT_EQ(requests[0].Field("sword"), "c00kie");
    EXPECT_EQ(requests[0].Field("t"), "");
    EXPECT_EQ(requests[1].Field("t"), "my own");
    EXPECT_EQ(requests[2].Field("t"), "next");
    EXPECT_NE(requests[0].Header("User-Agent").find("com.vyr.games.morvek/"), std::string::npos);
    EXPECT_EQ(PlayerData::Current().ServerTime, *ParseDateTime("2026-04-01 12:00:00"));
    // The game clock is set from the "now" of the reply and runs on from there, so hardly any time
    // may lie between the two.
    EXPECT_LT(clock.Now() - PlayerData::Current().ServerTime, std::chrono::seconds(1));
}

TEST_F(RequestManagerTest, RefusesAReplyWithoutARequiredListOrMap)
{
    const auto ask = [this](std::string body) {
        server.SetHandler([body](const auto&) { return Reply {body}; });
        return stage.Await(manager.PostRequestAsync<HomeIndexApi>("/home/index", {})).news.size();
    };
    // A long reply is read by another thread.
    for (const std::string& more : {std::string(), std::string(100'000, ' ')}) {
        // The padding is plain JSON whitespace. It changes the length of the reply and so the
        // thread that reads it, but both ways must give the same result and the same exceptions.
        EXPECT_EQ(ask(more + R"({"party":{},"news":[{},{}]})"), 2);
        EXPECT_THROW(ask(more + R"({"party":{}})"), JsonException);
        EXPECT_THROW(ask(more + R"({"party":null,"news":[]})"), JsonException);
    }
}

TEST_F(RequestManagerTest, AReplyThatNobodyWaitsForAnyMoreStillBringsTheNextToken)
{
    server.SetHandler([](const auto&) { return Reply {std::string(100'000, ' ') + R"({"t":"next"})"}; });
    const auto left = use();
    stage.Frame(); // the reply is there, and another thread reads it
    ASSERT_EQ(BusyWorkers(), 1);
    // The caller leaves between the arrival of the reply and the end of its reading. Its own task
    // ends cancelled, yet the token has to be kept, or the next request would go out without it.
    source.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(Untyped(left))));
    stage.Await(manager.PostRequestAsync("/home", {}));
    EXPECT_EQ(server.Requests().back().Field("t"), "next");
}

TEST_F(RequestManagerTest, SendsOneAtATimeAndGivesEachItsOwnReply)
{
    stage.OutrunWorkers();
    const auto answer = [](const TestServer::Request& request) {
        // The reply repeats the number that was sent, so a reply handed to the wrong caller shows
        // up as a wrong num. Request 0 stays unanswered and thereby holds back 1 and 2.
        return Reply {.body = Format(R"({{"num":{}}})", request.Field("n")),
                      .manner = request.Field("n") == "0" ? Manner::Silent : Manner::Whole};
    };
    server.SetHandler(answer);
    std::vector<Task<RItemUse>> uses;
    for (const char* number : {"0", "1", "2"})
        uses.push_back(use({{"n", number}}));
    const auto poll = manager.PostPollingRequest<RItemUse>("/walk/log", {{"n", "9"}}, source.Token());
    ASSERT_TRUE(stage.Until([&] { return poll.IsDone() && server.Count("/item") > 0; }));
    stage.Pass(5);
    // Five seconds on, still only request 0 has reached the server. The poll has finished
    // meanwhile, and the report below gets through too: both go beside the queue instead of
    // waiting in it.
    EXPECT_EQ(server.Count("/item"), 1u);
    EXPECT_EQ(manager.GetResponseStatus(), -1) << "the poll is not the request";
    ExceptionSender::Throw(ClientException("beside them"), false);
    ASSERT_TRUE(stage.Until([&] { return !reports().empty(); }));
    server.Speak();
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(stage.Await(uses[size_t(i)]).num, i);
    EXPECT_EQ(stage.Await(poll)->num, 9);
}

TEST_F(RequestManagerTest, APollWithoutAnAnswerHoldsThePlayerUpForSecondsOnly)
{
    stage.OutrunWorkers();
    server.SetHandler([](const TestServer::Request& request) {
        return Reply {.body = R"({"num":1})",
                      .manner = request.path.starts_with("/walk") ? Manner::Silent : Manner::Whole};
    });
    // With the flag set, later requests wait for this poll. The action must therefore get its turn
    // once the poll gives up, which has happened after 11 seconds without any answer.
    const auto poll = manager.PostPollingRequest<RItemUse>("/walk/log", {}, true, source.Token());
    ASSERT_TRUE(stage.Until([&] { return server.Count("/walk") == 1; }));
    const auto action = use();
    stage.Pass(11);
    ASSERT_TRUE(poll.IsDone());
    EXPECT_EQ(stage.Await(action).num, 1);
}

TEST_F(RequestManagerTest, ARoutineReadsItsReplyBeforeTheNextRequestGoesOut)
{
    Routine routine = manager.PostRequest("/item/use");
    CancellationSource next;
    // One of these begins to wait just before the reply is there.
    ASSERT_TRUE(stage.Until([&] {
        if (!routine.Step())
            return true;
        // Each step cancels the waiting request and queues a fresh one, so whatever frame the
        // reply arrives in, a newcomer is ready to go out. The manager holds the data of one reply
        // at a time, so the routine has to finish before that newcomer starts.
        std::exchange(next, {}).Cancel();
        manager.PostRequestAsync("/home", next.Token()).Forget();
        return false;
    }));
    EXPECT_EQ(manager.GetResponseData<RItemUse>().num, 3);
}

TEST_F(RequestManagerTest, RetriesOnScheduleAndThenTheOtherWay)
{
    int attempts = 0;
    server.SetHandler([&](const TestServer::Request& request) {
        if (request.path.starts_with("/error"))
            return Reply {"{}"};
        // Attempts 1 to 3 are turned away with 503 and the fourth gets through.
        return ++attempts % 4 != 0 ? Reply {"busy", 503} : Reply {R"({"num":1})"};
    });
    const double begin = Time::Now();
    stage.Await(use());
    // The pauses grow by half a second each time, so three failures cost 0.5 + 1 + 1.5 = 3
    // seconds.
    EXPECT_NEAR(Time::Now() - begin, 0.5 + 1 + 1.5, 0.2);

    // Five failures each way, then the player is told. The first meets a kept connection, and goes out twice.
    server.SetHandler([](const TestServer::Request& request) {
        return request.path.starts_with("/error") ? Reply {"{}"} : Reply {.manner = Manner::Hangup};
    });
    const auto failing = use();
    ASSERT_TRUE(stage.Until([&] { return popup().IsActive() && !reports().empty(); }));
    EXPECT_FALSE(failing.IsDone());
    // Four requests are left from the first half. The failing one adds five attempts for each of
    // the two ways, plus the one that went out twice: 4 + 1 + 10 = 15.
    EXPECT_EQ(server.Count("/item/use"), 4u + 1u + 10u);
    // Indexes 0 to 3 belong to the first half and 4 to 9 to the first way, with its extra request.
    // Index 10 is therefore the first one sent the other way, recognisable by its chunked body.
    EXPECT_EQ(server.Requests()[9].Header("Transfer-Encoding"), "");
    EXPECT_EQ(server.Requests()[10].Header("Transfer-Encoding"), "chunked");
    EXPECT_NE(popupText().find("400000"), std::string::npos);
    EXPECT_EQ(reports()[0].Field("error_code"), "400000");
    EXPECT_TRUE(shows("ReturnButton"));

    // The report about the change of transport follows the next request that comes through.
    source.Cancel();
    popup().Disable();
    server.SetHandler([](const auto&) { return Reply {"{}"}; });
    stage.Await(manager.PostRequestAsync("/home", {}));
    EXPECT_TRUE(stage.Until([&] { return reports().size() == 2; }));
    EXPECT_EQ(reports()[1].Field("error_code"), "100004");
}

TEST_F(RequestManagerTest, ARepeatedActionIsKnownByItsFirstToken)
{
    server.SetHandler([](const auto&) { return Reply {R"({"t":"first"})"}; });
    stage.Await(manager.PostRequestAsync("/home", {}));
    server.SetHandler([](const TestServer::Request& request) {
        return request.path.starts_with("/item") ? Reply {"busy", 503} : Reply {R"({"t":"second"})"};
    });
    const auto action = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    // The poll brings the token "second" while the action pauses between two attempts. It goes
    // beside the queue, so it can overtake the action.
    stage.Await(manager.PostPollingRequest<RItemUse>("/walk/log", {}, source.Token()));
    server.SetHandler([](const auto&) { return Reply {"{}"}; });
    stage.Await(action);
    stage.Await(use());
    std::string tokens;
    for (const TestServer::Request& request : server.Requests())
        tokens += request.path.starts_with("/item") ? request.Field("t") + " " : "";
    // The repeat carries "first" again, although "second" is already stored: with a new token the
    // server would take it for another action. The separate action that follows uses "second".
    EXPECT_EQ(tokens, "first first second ");
}

TEST_F(RequestManagerTest, GivesTheNetworkTimeToComeBack)
{
    struct Case {
        const char* scene;
        bool usesHttpClient;
        double seconds;
    };
    // The network is back after one second. The usual way then sends at once, while the other way
    // goes by longer waits that depend on the scene, so it gets through after 5 seconds in Boot
    // and 7.5 in QuestMap.
    const Case cases[] = {{"Boot", false, 1}, {"Boot", true, 5}, {"QuestMap", false, 1}, {"QuestMap", true, 7.5}};
    for (const Case& one : cases) {
        stage.Manager().CurrentSceneName = one.scene;
        manager.AlwaysUseHttpClient = one.usesHttpClient;
        Phone::Current().network = Reachability::None;
        const double begin = Time::Now();
        const auto post = use();
        stage.Pass(1);
        Phone::Current().network = Reachability::LocalNetwork;
        stage.Await(post);
        EXPECT_NEAR(Time::Now() - begin, one.seconds, 0.2) << one.scene;
    }
}

TEST_F(RequestManagerTest, AsksWhetherToGoOnWhenTheNetworkStaysAway)
{
    for (const bool usesHttpClient : {false, true}) {
        manager.AlwaysUseHttpClient = usesHttpClient;
        Phone::Current().network = Reachability::None;
        const auto post = use();
        // A good minute without a network brings up the question, whichever way the request is
        // sent.
        stage.Pass(61);
        EXPECT_TRUE(shows("RetryButton"));
        Phone::Current().network = Reachability::LocalNetwork;
        stage.Tap("RetryButton");
        EXPECT_EQ(stage.Await(post).num, 3);
        // A phone without a network is no error to report: the player's answer settles it.
        EXPECT_TRUE(reports().empty());
    }
}

TEST_F(RequestManagerTest, AsksBeforeItRepeatsWhatTookTooLong)
{
    stage.OutrunWorkers();
    server.SetHandler([](const auto&) { return Reply {.body = R"({"num":1})", .manner = Manner::Silent}; });
    const auto late = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    // The notice has its threshold between 9 and 11 seconds, so a quick request never flashes a
    // popup.
    stage.Pass(9);
    EXPECT_FALSE(popup().IsActive());
    stage.Pass(2);
    EXPECT_TRUE(popup().IsActive()) << "the notice that it takes time";
    EXPECT_FALSE(shows("ReturnButton"));
    FrameLoop::TurnByHand(400); // the phone has slept
    stage.Pass(1);
    EXPECT_FALSE(shows("RetryButton")) << "what was on its way may still come";
    // The long frame doesn't use up the waiting time. The question is there after 9 + 2 + 1 + 50 =
    // 62 seconds of ordinary frames.
    stage.Pass(50);
    EXPECT_TRUE(shows("RetryButton"));
    stage.Picture("RetryQuestion");
    server.SetHandler([](const auto&) { return Reply {R"({"num":2})"}; });
    server.Speak(); // the late answer finds nobody
    stage.Pass(20);
    EXPECT_EQ(server.Count("/item"), 1u) << "nothing is repeated unasked";
    stage.Tap("RetryButton");
    // The first answer had num 1 and the new one has 2, so this value proves that the reply to the
    // repeated request was used.
    EXPECT_EQ(stage.Await(late).num, 2);
    EXPECT_EQ(server.Count("/item"), 2u);
    EXPECT_FALSE(popup().IsActive());
}

TEST_F(RequestManagerTest, GivesUpAfterFiveMinutes)
{
    stage.OutrunWorkers();
    server.SetHandler([](const TestServer::Request& request) {
        return Reply {.body = "{}", .manner = request.path.starts_with("/error") ? Manner::Whole : Manner::Silent};
    });
    const auto late = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    stage.Pass(301);
    // After 301 seconds the tap on retry no longer sends anything. The request ends with error
    // 400408, which is reported, and the popup changes from the retry button to the way back.
    stage.Tap("RetryButton");
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 1; }));
    EXPECT_EQ(reports()[0].Field("error_code"), "400408");
    EXPECT_EQ(server.Count("/item"), 1u);
    EXPECT_FALSE(shows("RetryButton"));
    EXPECT_TRUE(shows("ReturnButton"));
}

TEST_F(RequestManagerTest, ANoticeNeverHidesARealError)
{
    stage.OutrunWorkers();
    server.SetHandler([](const TestServer::Request& request) {
        return Reply {.body = "{}", .manner = request.path.starts_with("/error") ? Manner::Whole : Manner::Silent};
    });
    const auto late = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    // By now the notice about the delay is open. The error takes over the same popup, and the
    // reply then ends the request, which closes its notice; that must not close the error with it.
    stage.Pass(11);
    ExceptionSender::Throw(ServerException(5));
    server.Speak();
    stage.Await(late);
    // Codes from the server are shown on top of 200000, so 5 appears as 200005.
    EXPECT_NE(popupText().find("200005"), std::string::npos);
}

TEST_F(RequestManagerTest, AReportAsksNothingWhileItsFailureShows)
{
    // Here the report itself is answered with 408, a timeout. For an ordinary request that could
    // lead to a question, but here it would cover the message 100007 that the player is meant to
    // read.
    server.SetHandler([](const TestServer::Request&) { return Reply {"", 408}; });
    ExceptionSender::Throw(ClientException(7, "broken"));
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 1; }));
    stage.Pass(2);
    EXPECT_NE(popupText().find("100007"), std::string::npos);
    EXPECT_FALSE(shows("RetryButton"));
}

TEST_F(RequestManagerTest, AnUnreadableAnswerToAReportIsAFailureThatBlocksNobody)
{
    server.SetHandler([](const TestServer::Request& request) {
        return Reply {request.path.starts_with("/error") ? "<html>" : "{}"};
    });
    ExceptionSender::Throw(ClientException(7, "broken"), false);
    // The first report carries the client's error. Its unreadable answer is a failure of its own,
    // 400001, and causes the second report.
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 2; }));
    EXPECT_NE(popupText().find("400001"), std::string::npos);
    EXPECT_NE(reports()[1].Field("error_message").find("[Method] throwJsonParseException|"), std::string::npos);
    stage.Await(manager.PostRequestAsync("/home", {}));
    // The second report got an unreadable answer as well. Still there is no third, or reports
    // would follow each other without end.
    EXPECT_EQ(reports().size(), 2u);
}

TEST_F(RequestManagerTest, TheSpinnerGoesWithItsRequest)
{
    stage.OutrunWorkers();
    SetPlatform(Platform::Browser); // whose reports go another way
    server.SetHandler([](const auto&) { return Reply {.body = "{}", .manner = Manner::Silent}; });
    const auto post = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    // A report begins while the request is still waiting. It must not switch off the spinner that
    // belongs to the request.
    ExceptionSender::Throw(ClientException("beside it"), false);
    EXPECT_TRUE(stage.Manager().IsLoadingIconActive());
    server.Speak();
    stage.Await(post);
    EXPECT_FALSE(stage.Manager().IsLoadingIconActive());
}

TEST_F(RequestManagerTest, TheSpinnerShowsWhileARequestWaitsForItsTurn)
{
    stage.OutrunWorkers();
    server.SetHandler([](const auto&) { return Reply {.body = "{}", .manner = Manner::Silent}; });
    // This poll runs in the background and shows no spinner, but with its flag set it makes the
    // next request wait.
    manager.PostPollingRequest<RItemUse>("/walk/log", {}, true, source.Token()).Forget();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/walk/log") == 1; }));
    EXPECT_FALSE(stage.Manager().IsLoadingIconActive());
    use().Forget();
    stage.Frame();
    // The new request hasn't been sent yet, but the player has already acted and should see that
    // something is going on.
    EXPECT_TRUE(stage.Manager().IsLoadingIconActive());
}

TEST_F(RequestManagerTest, AReportWithoutAnAnswerHoldsNobodyUp)
{
    stage.OutrunWorkers();
    server.SetHandler([](const TestServer::Request& request) {
        return Reply {.body = "{}", .manner = request.path.starts_with("/error") ? Manner::Silent : Manner::Whole};
    });
    ExceptionSender::Throw(ClientException("slow"), false);
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 1; }));
    // Nothing in the game waits for a report, so it shows no spinner. The request after it must
    // get through within a second, though the report never gets an answer.
    EXPECT_FALSE(stage.Manager().IsLoadingIconActive());
    const double begin = Time::Now();
    stage.Await(use());
    EXPECT_LT(Time::Now() - begin, 1);
}

TEST_F(RequestManagerTest, FollowsTheStatusOfAReply)
{
    struct Case {
        int status;
        const char* reply;
        const char* scene;
        const char* text;
    };
    // A status may arrive as a number or as a string. An empty text means that the scene changes
    // without a popup, while status 2 also shows its code 200002.
    const Case cases[] = {
        {1, R"({"t":"new1","status":1})", "TokenError", ""},
        {97, R"({"t":"new2","status":97})", "Maintenance", ""},
        {2, R"({"t":"new3","status":"2"})", "Maintenance", "200002"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.reply);
        server.SetHandler([&one](const auto&) { return Reply {one.reply}; });
        CancellationSource caller;
        const auto post = manager.PostRequestAsync("/home", caller.Token());
        stage.Until([&] { return manager.GetResponseStatus() == one.status; });
        stage.Pass(2);
        // The reply has arrived, but the task stays open: the caller must not carry on with its
        // work while the game moves to another scene.
        EXPECT_FALSE(post.IsDone());
        EXPECT_EQ(stage.Manager().CurrentSceneName, one.scene);
        EXPECT_TRUE(*one.text ? popupText().contains(one.text) : popupText().empty()) << popupText();
        caller.Cancel();
        EXPECT_TRUE(stage.Await(EndsCancelled(Untyped(post)))) << "the caller is free to go";
        popup().Disable();

        server.SetHandler([](const auto&) { return Reply {"{}"}; });
        stage.Await(manager.PostRequestAsync("/home", {}));
        // Each reply begins with {"t":" which is six characters, so substr(6, 4) cuts out its
        // token, such as "new1". The token counts even though the status was no success.
        EXPECT_EQ(server.Requests().back().Field("t"), std::string_view(one.reply).substr(6, 4));
    }
    EXPECT_TRUE(reports().empty());
}

TEST_F(RequestManagerTest, TheWayOutStaysWhenTheCallerLeaves)
{
    server.SetHandler([](const auto&) { return Reply {R"({"status":1})"}; });
    const auto post = use();
    ASSERT_TRUE(stage.Until([&] { return manager.GetResponseStatus() == 1; }));
    // The change of scene has been decided but not finished. It must not hang on the caller's
    // token, or the player would be stuck in the old scene.
    source.Cancel();
    EXPECT_TRUE(stage.Until([&] { return stage.Manager().CurrentSceneName == "TokenError"; }, 2));
}

TEST_F(RequestManagerTest, AStatusIsHeardWhileOneSceneGivesWayToAnother)
{
    // The manager must survive the scene changes below, as the statuses are handed to the same
    // object throughout.
    manager.GetGameObject().KeepAcrossScenes();
    addDialogs();
    stage.AddScene("Shop", "Object Scene\n  WaitingScene Controller\n");
    constexpr std::pair<int, MorvekScene> WAYS[] {{RequestManager::STATUS_MAINTENANCE, MorvekScene::Maintenance},
                                                  {RequestManager::STATUS_TOKEN_ERROR, MorvekScene::TokenError}};
    const auto beginChange = [this](int inFrames) {
        // The shop's controller never finishes its start, so this change is still under way no
        // matter how many frames pass before the status arrives.
        stage.Manager().LoadSceneAssetbundle(MorvekScene::Shop, {}, true);
        stage.Frame(inFrames);
    };
    // Trying 0 to 19 frames lets the status arrive at a different point of the change each time.
    for (int frames = 0; frames < 20; ++frames) {
        SCOPED_TRACE(frames);
        for (const auto& [status, scene] : WAYS) {
            beginChange(frames);
            tell(status);
            tell(status); // in the answer to another request
            ASSERT_TRUE(stage.Arrives(scene));
            // Takes away the events of the first arrival, so that whatever turns up in the
            // following second can only come from a second start.
            PlainScene::TakeEvents();
            stage.Pass(1);
            EXPECT_TRUE(PlainScene::TakeEvents().empty()) << "it began again for the second answer";
        }
        beginChange(frames);
        tell(RequestManager::STATUS_RESOURCE_UPDATE);
        stage.Pass(1);
        EXPECT_TRUE(stage.CanTap("ReturnToTitleButton"));
        // The dialog must be gone before the next round, or its button would be found there
        // without a new status.
        PopupManager::Instance()->Reset();
    }
}

TEST_F(RequestManagerTest, NewResourcesLeadBackToTheTitle)
{
    // This version of the scene has a camera and a canvas, because the test has to see the
    // dialog's button and tap it.
    stage.AddScene("Maintenance",
                   "Object Scene\n  PlainScene Controller\n  Camera Camera\n"
                   "  Canvas Canvas camera=Camera\n");
    stage.GoTo(MorvekScene::Maintenance);
    addDialogs();
    server.SetHandler([](const auto&) { return Reply {R"({"status":96})"}; });
    // Both locks stay held until the test ends. The button must work in spite of them, as the
    // pending request would never release its own.
    const InputLock login, request; // as a login holds them
    const auto post = manager.PostRequestAsync("/home", source.Token());
    ASSERT_TRUE(stage.Until([&] { return stage.CanSee("ReturnToTitleButton"); }));
    stage.Pass(1);
    EXPECT_FALSE(post.IsDone());
    stage.AddScene(SceneData::SCENE_BOOT, "Object Scene\n  PlainScene Controller\n");
    stage.Tap("ReturnToTitleButton");
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == SceneData::SCENE_BOOT; }, 2));
}

TEST_F(RequestManagerTest, ReportsAnUnreadableReplyWithoutSecrets)
{
    const std::string page = "<html>" + std::string(60, 'x') + "hunter2</html>";
    server.SetHandler([&page](const TestServer::Request& request) {
        return Reply {request.path.starts_with("/error") ? "{}" : page};
    });
    const auto post = use();
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 1; }));
    EXPECT_EQ(reports()[0].Field("error_code"), "400001");
    // The report quotes the last 50 characters of the reply, here 36 times "x" and the 14 of
    // "hunter2</html>". The next line makes sure that a 51st is not included.
    EXPECT_NE(reports()[0].Field("error_message").find(page.substr(page.size() - 50) + "|"), std::string::npos);
    EXPECT_EQ(reports()[0].Field("error_message").find(page.substr(page.size() - 51)), std::string::npos);
    EXPECT_TRUE(reports()[0].Field("error_message").contains("[URL] https://app.game.test/item/use?uid=77|"));
    popup().Disable();

    // With the last argument set, the report keeps the names of the query parameters but drops
    // their values, and it doesn't quote the reply at all. The request itself still goes out
    // complete, with the uid added to its query.
    const auto login = manager.GetRequestAsync("https://www.game.test/login/sp?sp_id=5&passwd=s3cret", {}, true);
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 2; }));
    EXPECT_EQ(server.Requests()[2].path, "/login/sp?sp_id=5&passwd=s3cret&uid=77");
    const std::string message = reports()[1].Field("error_message");
    EXPECT_NE(message.find("/login/sp?sp_id&passwd"), std::string::npos);
    EXPECT_EQ(message.find("s3cret"), std::string::npos);
    EXPECT_EQ(message.find("hunter2"), std::string::npos);
}

TEST_F(RequestManagerTest, AReportTellsWhereTheFailureItselfCameBy)
{
    server.SetHandler([](const TestServer::Request& request) {
        // The status is no number, so reading it fails deep inside the handling of the reply, and
        // the exception passes through several functions before it is caught.
        return Reply {request.path.starts_with("/error") ? "{}" : R"({"status":"none"})"};
    });
    const auto post = use();
    ASSERT_TRUE(stage.Until([&] { return reports().size() == 1; }));
    EXPECT_EQ(reports()[0].Field("error_code"), "100000");
    const std::string trace = reports()[0].Field("stacktrace");
    // Places in the trace are separated by "|". The trace must be the one taken where the
    // exception was thrown, since only that leads to the cause.
    EXPECT_TRUE(trace.contains('|')) << "one place alone is that where it was caught: " << trace;
    EXPECT_TRUE(reports()[0].Field("error_message").contains("|" + trace + "|[Custom]")) << trace;
}

TEST_F(RequestManagerTest, HalfAReplyChangesNothing)
{
    server.SetHandler([](const auto&) { return Reply {R"({"t":"first","now":"2026-04-01 12:00:00"})"}; });
    stage.Await(manager.PostRequestAsync("/home", {}));
    // The text breaks off inside a key, after a complete token and time. Neither may be taken
    // over, so the whole reply has to be read before anything in it takes effect.
    server.SetHandler([](const auto&) { return Reply {R"({"t":"second","now":"2027-04-01 12:00:00","na)"}; });
    const auto broken = use();
    ASSERT_TRUE(stage.Until([&] { return popup().IsActive(); }));
    EXPECT_NE(popupText().find("400001"), std::string::npos);
    popup().Disable();
    server.SetHandler([](const auto&) { return Reply {"{}"}; });
    stage.Await(manager.PostRequestAsync("/home", {}));
    EXPECT_EQ(server.Requests().back().Field("t"), "first");
    EXPECT_EQ(PlayerData::Current().ServerTime, *ParseDateTime("2026-04-01 12:00:00"));
}

TEST_F(RequestManagerTest, ShowsFailuresAgainAfterARestart)
{
    // Returning to the title loads this scene, which brings a scene manager of its own and with it
    // a new popup.
    stage.AddScene("Boot", "Object Boot\n  System/SceneManager  SceneManager\n");
    ExceptionSender::Throw(ServerException(5));
    stage.Tap("ReturnButton");
    ASSERT_TRUE(stage.Until([&] { return bool(MorvekSceneManager::Instance()); }));
    EXPECT_FALSE(popup().IsActive());
    ExceptionSender::Throw(ServerException(6));
    // The first error must leave no mark behind that keeps the second from showing after the
    // restart.
    EXPECT_NE(popupText().find("200006"), std::string::npos);
}

TEST_F(RequestManagerTest, ACancelledRequestFreesTheWay)
{
    stage.OutrunWorkers();
    server.SetHandler([](const auto&) { return Reply {.body = "{}", .manner = Manner::Silent}; });
    const auto abandoned = use();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/item") == 1; }));
    // After 15 seconds the notice and the spinner are both up, so cancelling has to clear both.
    stage.Pass(15);
    source.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(Untyped(abandoned))));
    EXPECT_FALSE(popup().IsActive());
    EXPECT_FALSE(stage.Manager().IsLoadingIconActive());
    server.SetHandler([](const auto&) { return Reply {"{}"}; });
    // This would wait forever if the abandoned request still held its place in the queue.
    stage.Await(manager.PostRequestAsync("/home", {}));
}

TEST_F(RequestManagerTest, ACacheVersionIsAPlainName)
{
    GameObject::Create("Cache").AddComponent<CacheManager>();
    const auto folder = PersistentFolder::Path() / "Cache";
    // The version becomes part of a folder's name. Between two usable ones stand values that
    // contain separators, consist of dots or are empty.
    for (const char* version : {"12", "../..", "a/b", "", ".", "..", "13"}) {
        server.SetHandler([version](const auto&) { return Reply {Format(R"({{"ev":"{}"}})", version)}; });
        stage.Await(manager.PostRequestAsync("/home", {}));
    }
    EXPECT_TRUE(Files::Exists(folder / "Textures13"));
    // A single entry is left: the folder of version 12 has given way to that of 13, and the
    // refused names have created nothing here.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);
}

}
}
