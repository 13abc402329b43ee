/*
 * Runs the two web clients, WebTransfer and HttpClient, against servers within the test and checks
 * how each ends when answers are whole, broken, refused, late or unwanted. A WebTransfer is sent,
 * awaited and then asked for its result, error and body, while HttpClient gives an answer or
 * throws. Each test has a Stage, which awaits the tasks and lets time pass. Most use a TestServer,
 * whose handler decides how to reply and whose list of requests shows what really arrived.
 */
#include "Engine/Core/Finally.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Device/Phone.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Net/HttpClient.h"
#include "Engine/Net/WebTransfer.h"
#include "Engine/Stage.h"
#include "Server/Net/Http.h"
#include "Tests/Support/TestServer.h"

namespace Engine {
namespace {

using Reply = TestServer::Reply;
using Result = WebTransfer::Result;

// What both transports make of one answer: the body, or the failure.
struct Outcomes {
    Result result;
    std::string body;
    std::string clientBody;
};

Outcomes fetch(Stage& ioStage)
{
    const auto transfer = WebTransfer::Get("https://www.game.test/x");
    ioStage.Await(transfer->Send());
    Outcomes outcomes {transfer->GetResult(), std::string(AsText(transfer->Body())), {}};
    // Reading the body belongs inside the try as well, since a connection may break after the head
    // of the answer has come. An answer without success is no exception; it yields its reason.
    try {
        const auto answer = ioStage.Await(HttpClient::Send({.url = "https://www.game.test/x"}));
        outcomes.clientBody = answer->IsSuccess() ? AsText(ioStage.Await(answer->ReadBody())) : answer->Reason();
    } catch (const HttpFailure&) {
        outcomes.clientBody = "failure";
    }
    return outcomes;
}

std::string text(const Bytes& inBytes) { return std::string(AsText(inBytes)); }

TEST(Transfer, TellsWholeAnswersFromBrokenOnes)
{
    Stage stage;
    // Random bytes hardly shrink, so the packed answers are about as large as the plain one.
    const std::string large = text(RandomBytes(3'000'000));
    const std::string gzip = text(Zlib::Deflate(AsBytes(large), Zlib::Wrapping::Gzip));
    const std::string deflated = text(Zlib::Deflate(AsBytes(large)));
    struct Case {
        const char* name;
        Reply reply;
        Result result;
        std::string clientBody;
    };
    // An answer that ends before its announced length, 3 of 5 bytes, is a broken connection,
    // whereas an empty one is a success. A 404 arrives whole, so it is a protocol error, and the
    // client tells "Not so" rather than the body "none".
    const Case cases[] = {
        {"large", {large}, Result::Success, large},
        {"gzip", {gzip, 200, {{"Content-Encoding", "gzip"}}}, Result::Success, large},
        {"deflate", {deflated, 200, {{"Content-Encoding", "deflate"}}}, Result::Success, large},
        {"not gzip", {"plain", 200, {{"Content-Encoding", "gzip"}}}, Result::ConnectionError, "failure"},
        {"empty", {""}, Result::Success, ""},
        {"cut", {large, 200, {}, Reply::Manner::Cut}, Result::ConnectionError, "failure"},
        {"hang up", {"", 200, {}, Reply::Manner::Hangup}, Result::ConnectionError, "failure"},
        {"too short", {.body = "abc", .announcedLength = 5}, Result::ConnectionError, "failure"},
        {"missing", {"none", 404}, Result::ProtocolError, "Not so"},
    };
    TestServer server([](const auto&) { return Reply(); });
    for (const Case& one : cases) {
        // The handler refers to the case, so the cases are declared before the server and outlive
        // it.
        server.SetHandler([&one](const auto&) { return one.reply; });
        const Outcomes outcomes = fetch(stage);
        EXPECT_EQ(outcomes.result, one.result) << one.name;
        // Comparing inside EXPECT_TRUE keeps a mismatch from printing millions of bytes.
        EXPECT_TRUE(outcomes.clientBody == one.clientBody) << one.name;
        if (one.result == Result::Success)
            EXPECT_TRUE(outcomes.body == one.clientBody) << one.name;
    }
}

TEST(Transfer, SendsAnActionAgainWhenItsKeptConnectionBreaks)
{
    Stage stage;
    TestServer server([](const TestServer::Request& request) {
        return request.Field("n") == "1" ? Reply {"fine"} : Reply {.manner = Reply::Manner::Hangup};
    });
    for (const char* number : {"1", "2"}) {
        const auto post = WebTransfer::Post("https://www.game.test/act", Headers {{"n", number}, {"a b", "c&d=ä"}});
        stage.Await(post->Send());
        // The number is passed as an argument because a coroutine keeps its parameters in its own
        // frame; captures would go with the lambda, while the task still runs. The hang-up for "2"
        // is expected, so its failure is swallowed.
        stage.Await(EndsCancelled([](std::string n) static -> Task<> {
            try {
                co_await HttpClient::Send(
                    {.method = "POST", .url = "https://www.game.test/act", .body = "n=" + n, .isChunked = true});
            } catch (const HttpFailure&) {
            }
        }(number)));
    }
    // Number 1 arrives once from each client. Number 2 arrives twice from the transfer, over the
    // kept connection and again over a new one, and once from the client: 2 + 3 = 5.
    EXPECT_EQ(server.Count("/act"), 5u); // the second client keeps no connection
    // Space, ampersand, equals sign and umlaut must come through the encoding of the form
    // unchanged.
    EXPECT_EQ(server.Requests()[0].Field("a b"), "c&d=ä");
    EXPECT_EQ(server.Requests()[1].Field("n"), "1");
}

TEST(Transfer, GoesOnWhenTheServerHasClosedAllKeptConnections)
{
    Stage stage;
    const TestServer server([](const auto&) { return Reply {.body = "fine", .manner = Reply::Manner::Last}; });
    // Twelve at once can leave several connections behind, all closed by the server. The single
    // transfer after them must not fail on one of those.
    for (const int count : {12, 1}) {
        std::vector<Shared<WebTransfer>> transfers;
        std::vector<Task<>> sendings;
        for (int i = 0; i < count; ++i) {
            transfers.push_back(WebTransfer::Get("https://www.game.test/x"));
            sendings.push_back(transfers.back()->Send());
        }
        stage.Await(WhenAll(std::move(sendings)));
        for (const Shared<WebTransfer>& transfer : transfers)
            EXPECT_EQ(transfer->GetResult(), Result::Success);
    }
}

TEST(Transfer, RefusesAnAuthorityThatNobodyTrusts)
{
    Stage stage;
    const TestServer server([](const auto&) { return Reply {"secret"}; });
    const auto wrongName = WebTransfer::Get("https://elsewhere.test/");
    stage.Await(wrongName->Send());
    EXPECT_EQ(wrongName->GetResult(), Result::ConnectionError);
    HostMap::SetAuthorityFile("");
    EXPECT_EQ(fetch(stage).result, Result::ConnectionError);
    // The refusal has to come before anything is sent, so the server must not have seen a single
    // request.
    EXPECT_TRUE(server.Requests().empty());
}

// Schools, companies and CI services have one.
TEST(Transfer, AsksAProxyOnlyForServersElsewhere)
{
    Stage stage;
    const auto sayer = [](const char* body) {
        return [=](const LocalServer::Request&) { return LocalServer::Response {.body = body}; };
    };
    const LocalServer::Http proxy(sayer("proxy")), here(sayer("here"));
    const std::array names {"http_proxy", "https_proxy"};
    for (const char* const name : names)
        setenv(name, Format("http://127.0.0.1:{}", proxy.Port()).c_str(), 1);
    // The variables hold for the whole process; if they stayed, later tests would ask a proxy that
    // is gone.
    const Finally putBack([&] { std::ranges::for_each(names, unsetenv); });
    const auto bodyFrom = [&](const std::string& address) {
        const auto transfer = WebTransfer::Get(address);
        stage.Await(transfer->Send());
        return text(transfer->Body());
    };
    EXPECT_EQ(bodyFrom("http://www.game.test/"), "proxy");
    EXPECT_EQ(bodyFrom(Format("http://127.0.0.1:{}/", here.Port())), "here");
    // Once a TestServer stands for this name, its answer comes and not the proxy's, although
    // https_proxy is set.
    const TestServer server([](const auto&) { return Reply {"placed"}; });
    EXPECT_EQ(bodyFrom("https://www.game.test/"), "placed");
}

TEST(Transfer, NeedsANetwork)
{
    Stage stage;
    Phone::Current().network = Reachability::None;
    const auto transfer = WebTransfer::Get("https://www.game.test/");
    stage.Await(transfer->Send());
    EXPECT_EQ(transfer->Error(), WebTransfer::ERROR_OFFLINE);
    EXPECT_THROW(stage.Await(HttpClient::Send({.url = "https://www.game.test/"})), HttpFailure);
}

TEST(Transfer, WaitsForANetworkWithinItsTimeLimit)
{
    Stage stage;
    TestServer server([](const auto&) { return Reply {"fine"}; });
    // Starts a transfer while there is no network and does not wait for it. With a time limit set
    // it keeps waiting, where the test before this one, without a limit, ends as offline.
    const auto begin = [](int timeLimit) {
        Phone::Current().network = Reachability::None;
        const auto transfer = WebTransfer::Get("https://www.game.test/");
        transfer->SetTimeLimit(timeLimit);
        transfer->Send().Forget();
        return transfer;
    };
    // A limit of 30 holds as it is, but one of 4000 is cut to 60: still waiting after 59, timed
    // out after 61.
    for (const auto& [timeLimit, patience] : {std::pair(30, 30), {4000, 60}}) {
        const auto late = begin(timeLimit);
        stage.Pass(patience - 1);
        EXPECT_FALSE(late->IsDone());
        stage.Pass(2);
        EXPECT_EQ(late->Error(), WebTransfer::ERROR_TIMEOUT);
    }

    const auto unwanted = begin(30), patient = begin(30);
    stage.Pass(20);
    // Aborted before the network returns, so only the patient one reaches the server, which counts
    // a single request.
    unwanted->Abort();
    Phone::Current().network = Reachability::LocalNetwork;
    ASSERT_TRUE(stage.Until([&] { return patient->IsDone() && unwanted->IsDone(); }));
    EXPECT_EQ(text(patient->Body()), "fine");
    EXPECT_EQ(unwanted->Error(), WebTransfer::ERROR_ABORTED);
    EXPECT_EQ(server.Requests().size(), 1u);
}

TEST(Transfer, EndsWhenNobodyWantsIt)
{
    Stage stage;
    stage.OutrunWorkers();
    TestServer server([](const auto&) { return Reply {.body = "late", .manner = Reply::Manner::Silent}; });
    const auto transfer = WebTransfer::Get("https://www.game.test/");
    const Task<> sent = transfer->Send();
    CancellationSource source;
    const auto answer = HttpClient::Send({.url = "https://www.game.test/"}, source.Token());
    // Both requests must have arrived first, so that the abort and the cancelling meet transfers
    // under way and not ones still to be sent.
    ASSERT_TRUE(stage.Until([&] { return server.Requests().size() == 2; }));
    transfer->Abort();
    source.Cancel();
    // An aborted transfer ends its task normally and keeps the reason in Error(), while the
    // client's task throws Cancelled.
    stage.Await(sent);
    EXPECT_EQ(transfer->Error(), WebTransfer::ERROR_ABORTED);
    EXPECT_THROW(stage.Await(answer), Cancelled);
    // One that still runs ends with the game.
    WebTransfer::Get("https://www.game.test/")->Send().Forget();
}

}
}
