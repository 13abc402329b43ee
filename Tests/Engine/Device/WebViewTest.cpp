/*
 * Checks a web view against real pages that run in processes of their own. WebStage builds the
 * view, and the tests load text or pages of a TestServer, then gather messages and finished loads
 * through subscriptions. Two ways of waiting are used: Until for conditions of the game, and
 * UntilPage for questions to the page, which keeps asking in real time. The last tests break loads
 * off by hanging up, navigating away or killing the page's process.
 */
#include "Engine/Device/WebView.h"

#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Stage.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Tests/Engine/UI/Scenery.h"
#include "Tests/Support/TestServer.h"

#include <csignal>
#include <fstream>

using namespace Engine;

namespace {

// The button's centre is at 200, 250, the middle of the 400 by 500 view, so a tap on the view's
// centre hits it. In its link %E7%8B%90 is 狐 in UTF-8 and + is a space.
constexpr const char* PAGE = R"(<meta charset="utf-8"><body style="margin:0;background:#d9a54f;height:3000px">
<button style="position:absolute;left:100px;top:200px;width:200px;height:100px"
  onclick="location.href='castle://openGate?who=%E7%8B%90&how=quick+ly'">Gate</button></body>)";

// A stage with one shown view of 400 by 500 that listens for links of the castle scheme. Positions
// in the test pages rely on that size.
struct WebStage : Stage {
    WebStage()
    {
        view = &GameObject::Create("Page", &MakeCanvas().GetGameObject()).AddComponent<WebView>();
        view->GetRectTransform().SetSize({400, 500});
        view->AddMessageScheme("castle");
        view->Show();
    }
    std::string Ask(const char* inScript) { return Await(view->RunScript(inScript, {})); }
    // For questions to the page. It lives in a process of its own, and each answer lets it come a little further.
    static void UntilPage(const std::function<bool()>& inCondition)
    {
        // Gives up after 60 seconds without failing the test, so callers check the result
        // themselves. The clock is a real one because the page doesn't follow the stage's time.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        while (!inCondition() && std::chrono::steady_clock::now() < end) { }
    }

    Ref<WebView> view;
};

// The processes of pages are children of this one, or of those that shut them in.
void killPages(const std::string& inOf = "self")
{
    // Linux lists children under the thread that started them, so all the threads of a process
    // have to be looked through.
    for (const auto& thread : std::filesystem::directory_iterator(Format("/proc/{}/task", inOf))) {
        std::ifstream children(thread.path() / "children");
        for (pid_t child = 0; children >> child;) {
            std::string name;
            std::getline(std::ifstream(Format("/proc/{}/comm", child)), name);
            // Another process may be a wrapper around pages, so the search goes on among its
            // children instead of killing it.
            if (name == "WPEWebProcess")
                kill(child, SIGKILL);
            else
                killPages(std::to_string(child));
        }
    }
}

}

TEST(WebView, DrawsAPageThatHearsTouchesAndAnswers)
{
    WebStage stage;
    std::vector<WebMessage> messages;
    std::vector<WebLoad> loads;
    // Subscribed before the page is loaded, so that neither a message nor the end of a load can be
    // missed.
    stage.view->MessageReceived().Subscribe(*stage.view,
                                            [&](const WebMessage& message) { messages.push_back(message); });
    stage.view->LoadEnded().Subscribe(*stage.view, [&](const WebLoad& load) { loads.push_back(load); });
    stage.view->LoadText(PAGE, "https://castle.test/");
    ASSERT_TRUE(stage.Until([&] { return !loads.empty(); }));
    EXPECT_EQ(loads[0].error, "");
    stage.Frame(2);
    if (const char* const folder = std::getenv("PICTURES"))
        stage.Picture(std::filesystem::path(folder) / "WebView.png");

    stage.Tap("Page"); // its centre: the button
    // Asking is what moves the page along here: the loop repeats a harmless question until the tap
    // has come back as a message.
    stage.UntilPage([&] {
        EXPECT_EQ(stage.Ask("document.querySelector('button').textContent"), "Gate");
        return !messages.empty();
    });
    ASSERT_EQ(messages.size(), 1);
    EXPECT_EQ(messages[0].scheme, "castle");
    EXPECT_EQ(messages[0].path, "openGate");
    // The arguments arrive decoded, and a map compares them without regard to their order in the
    // link.
    EXPECT_EQ(messages[0].arguments, (std::map<std::string, std::string> {{"how", "quick ly"}, {"who", "狐"}}));
    EXPECT_EQ(stage.Ask("undefined"), "");
}

TEST(WebView, ScrollsAndTakesWords)
{
    WebStage stage;
    stage.view->LoadText(
        "<body style='margin:0; height:3000px'><input style='position:absolute; left:100px; top:200px; "
        "width:200px; height:100px'></body>",
        "");
    ASSERT_TRUE(stage.Until([&] { return !stage.view->IsLoading(); }));
    stage.Tap("Page");
    // The tap reaches the page some time later. Typing before the field has the focus would lose
    // the words.
    stage.UntilPage([&] { return stage.Ask("document.activeElement.tagName") == "INPUT"; });
    // Asks until the value fits, or until time runs out, and then compares, so a failure shows the
    // last value the page had.
    const auto expectValue = [&stage](const std::string& expected) {
        std::string value;
        stage.UntilPage([&] { return (value = stage.Ask("document.querySelector('input').value")) == expected; });
        EXPECT_EQ(value, expected);
    };
    stage.Type("狐 fox");
    expectValue("狐 fox");
    // A word still being composed already shows in the field. The 月 typed next replaces つき instead
    // of following it.
    Input::Post({.kind = InputEvent::Kind::Composition, .text = "つき"});
    stage.Frame();
    expectValue("狐 foxつき");
    stage.Type("月");
    expectValue("狐 fox月");
    Input::Post({.kind = InputEvent::Kind::Composition, .text = "もり"});
    stage.Frame();
    // Leaving the view in the middle of a word keeps it: もり stays in the field, and the pasted
    // text comes after it.
    EventSystem::Select(nullptr);
    EventSystem::Select(&stage.view->GetGameObject());
    // Looks like markup on purpose: it has to arrive in the field as plain characters.
    Phone::Current().clipboard = "<b>";
    Input::Post({.kind = InputEvent::Kind::KeyDown, .key = Key::V, .isControlDown = true});
    stage.Frame();
    expectValue("狐 fox月もり<b>");

    // The page sees a finger once for each of its own pictures, which come in real time.
    stage.SetOnTurn([] { std::this_thread::sleep_for(std::chrono::milliseconds(20)); });
    stage.Drag("Page", {0, 200});
    stage.SetOnTurn({});
    int way = 0;
    stage.UntilPage([&] {
        // The script joins the number to a string, since the answer is handed over as text for
        // stoi.
        way = std::stoi(stage.Ask("'' + Math.round(document.scrollingElement.scrollTop)"));
        return way > 0;
    });
    EXPECT_GT(way, 0);
}

TEST(WebView, ReachesAndTrustsTheServersOfTheTransfers)
{
    WebStage stage;
    TestServer server([](const TestServer::Request& request) -> TestServer::Reply {
        // A page with status 404 still counts as loaded: the test expects the code to be reported
        // without an error, and the body to be shown.
        return {
            .body = "<title>" + request.path + "</title>", .status = 404, .headers = {{"Content-Type", "text/html"}}};
    });
    std::vector<WebLoad> loads;
    stage.view->LoadEnded().Subscribe(*stage.view, [&](const WebLoad& load) { loads.push_back(load); });
    stage.view->Load("https://www.game.test/gate?to=moon");
    ASSERT_TRUE(stage.Until([&] { return !loads.empty(); }));
    EXPECT_EQ(loads[0].error, "");
    EXPECT_EQ(loads[0].code, 404);
    EXPECT_EQ(stage.Ask("document.title"), "/gate?to=moon");

    // With an empty authority file the server's certificate has nothing to rest on, so a new
    // view's load must fail. The count of /gate stays at 1, so the second request doesn't reach
    // the server.
    HostMap::SetAuthorityFile("/dev/null");
    WebView& other = GameObject::Create("Other", stage.view->GetGameObject().Parent()).AddComponent<WebView>();
    other.LoadEnded().Subscribe(other, [&](const WebLoad& load) { loads.push_back(load); });
    other.Load("https://news.game.test/gate"); // whom pages have trusted once, they may go on trusting
    ASSERT_TRUE(stage.Until([&] { return loads.size() == 2; }));
    EXPECT_NE(loads[1].error, "");
    EXPECT_EQ(server.Count("/gate"), 1);
}

TEST(WebView, TriesAgainWhatHasFailed)
{
    WebStage stage;
    TestServer server([](const TestServer::Request& request) -> TestServer::Reply {
        using enum TestServer::Reply::Manner;
        // The list comes whole, but the connection is dropped for /news.
        return {.body = "<a href='/news'>News</a>",
                .headers = {{"Content-Type", "text/html"}},
                .manner = request.path == "/news" ? Hangup : Whole};
    });
    std::vector<WebLoad> loads;
    stage.view->LoadEnded().Subscribe(*stage.view, [&](const WebLoad& load) { loads.push_back(load); });
    stage.view->Load("https://www.game.test/list");
    ASSERT_TRUE(stage.Until([&] { return loads.size() == 1; }));
    stage.Ask("document.querySelector('a').click()");
    stage.UntilPage([&] {
        stage.Ask("1");
        return loads.size() == 2;
    });
    ASSERT_EQ(loads.size(), 2u);
    EXPECT_NE(loads[1].error, "");
    ASSERT_TRUE(stage.Until([&] { return !stage.view->IsLoading(); }));
    // After the failed click the page with the link is there again, so it can be used to try once
    // more.
    EXPECT_EQ(stage.Ask("document.querySelector('a').href"), "https://www.game.test/news");
}

TEST(WebView, AMessageOfThePageThatIsLeftDoesNotKeepTheNextOneAway)
{
    WebStage stage;
    // Declared before the server, whose handler keeps a reference to it.
    int visits = 0; // the second page answers slowly at first
    TestServer server([&](const TestServer::Request& request) -> TestServer::Reply {
        using enum TestServer::Reply::Manner;
        // The && keeps other paths from being counted, so it's the first request for /next that
        // gets Silent, and later ones get Whole.
        return {.body = "<title>" + request.path + "</title>",
                .headers = {{"Content-Type", "text/html"}},
                .manner = request.path == "/next" && visits++ == 0 ? Silent : Whole};
    });
    std::vector<std::string> messages;
    stage.view->MessageReceived().Subscribe(*stage.view,
                                            [&](const WebMessage& message) { messages.push_back(message.path); });
    stage.view->Load("https://www.game.test/first");
    ASSERT_TRUE(stage.Until([&] { return !stage.view->IsLoading(); }));
    stage.OutrunWorkers();
    stage.view->Load("https://www.game.test/next");
    // The request for /next must be under way before the script runs. The script then still runs
    // in the first page, whose link interrupts the load.
    ASSERT_TRUE(stage.Until([&] { return server.Count("/next") > 0; }));
    stage.view->RunScript("location.href = 'castle://tick'", {}).Forget();
    ASSERT_TRUE(stage.Until([&] { return !stage.view->IsLoading(); }));
    // The message arrives once, and the title below shows that /next was loaded all the same.
    EXPECT_EQ(messages, std::vector<std::string> {"tick"});
    EXPECT_EQ(stage.Ask("document.title"), "/next");
}

TEST(WebView, TellsOfAPageThatBreaksDownAndOfNoneThatWasReplaced)
{
    WebStage stage;
    int visits = 0;
    TestServer server([&](const TestServer::Request& request) -> TestServer::Reply {
        using enum TestServer::Reply::Manner;
        return {.body = "<title>" + request.path + "</title>",
                .headers = {{"Content-Type", "text/html"}},
                .manner = request.path == "/slow" && visits++ == 0 ? Silent : Whole};
    });
    std::vector<WebLoad> loads;
    stage.view->LoadEnded().Subscribe(*stage.view, [&](const WebLoad& load) { loads.push_back(load); });
    stage.view->Load("https://www.game.test/slow");
    stage.OutrunWorkers();
    ASSERT_TRUE(stage.Until([&] { return server.Count("/slow") > 0; }));
    // The server is still silent, so the load can't have ended by itself, and the error below
    // comes from the death of the process.
    killPages();
    ASSERT_TRUE(stage.Until([&] { return !loads.empty(); }));
    EXPECT_NE(loads[0].error, "");

    // Waits just until the request is seen, not for the page, so /second replaces /first while
    // that may still be loading. Of these two only /second reports an end, which with the broken
    // /slow makes two loads. It also shows that the view can be used after a breakdown.
    for (const std::string path : {"/first", "/second"}) {
        stage.view->Load("https://www.game.test" + path);
        ASSERT_TRUE(stage.Until([&] { return server.Count(path) > 0; }));
    }
    ASSERT_TRUE(stage.Until([&] { return !stage.view->IsLoading(); }));
    EXPECT_EQ(loads.size(), 2u);
    EXPECT_EQ(loads.back().address, "https://www.game.test/second");
    EXPECT_EQ(stage.Ask("document.title"), "/second");
}
