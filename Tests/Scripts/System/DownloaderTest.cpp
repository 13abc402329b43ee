/*
 * Runs the downloaders against a test server and checks which response each kind of ending turns
 * into. Nearly all tests run twice, once for each transport, and where the two differ the
 * expectation is chosen by GetParam(). Time limits are tested by moving the stage's clock rather
 * than by waiting. In the fixture one cancellation source feeds the send helper and most direct
 * calls of Send, so cancelling it ends whatever was sent with its token.
 */
#include "Engine/Core/Time.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

using Reply = TestServer::Reply;
using Manner = Reply::Manner;
constexpr const char* URL = "https://www.game.test/x";

// The parameter picks the transport: true stands for HttpClient and false for the engine's own.
class Downloader : public testing::TestWithParam<bool> {
protected:
    MorvekHttpResponse send(const Shared<MorvekDownloaderBase>& inDownloader)
    {
        return stage.Await(inDownloader->Send(source.Token()));
    }

    Stage stage;
    CancellationSource source;
    MorvekDownloaderFactory factory = MorvekDownloaderFactory::CreateDefault();
};
INSTANTIATE_TEST_SUITE_P(BothTransports, Downloader, testing::Bool(),
                         [](const auto& info) { return info.param ? "HttpClient" : "Engine"; });

TEST_P(Downloader, MakesAResponseOfEveryEnd)
{
    struct Case {
        Reply reply;
        HttpResponseStatus status;
        int code;
        bool isRetriable;
    };
    // A 404 is final, while a 503 may be tried again. An answer that is cut, is shorter than
    // announced (5 bytes of 9) or never comes has code 0 and may be tried again too.
    const Case cases[] = {
        {{"hello"}, HttpResponseStatus::Success, 200, false},
        {{"none", 404}, HttpResponseStatus::HttpError, 404, false},
        {{"busy", 503}, HttpResponseStatus::HttpError, 503, true},
        {{.body = "hello", .manner = Manner::Cut}, HttpResponseStatus::HttpError, 0, true},
        {{.body = "hello", .announcedLength = 9}, HttpResponseStatus::HttpError, 0, true},
        {{.manner = Manner::Hangup}, HttpResponseStatus::HttpError, 0, true},
    };
    TestServer server([](const auto&) { return Reply(); });
    const auto path = PersistentFolder::Path() / "download";
    for (const Case& one : cases) {
        SCOPED_TRACE(one.reply.body + std::to_string(one.code));
        server.SetHandler([&one](const auto&) { return one.reply; });
        const MorvekHttpResponse response = send(factory.Get(URL, GetParam()));
        EXPECT_EQ(response.Status, one.status);
        EXPECT_EQ(response.StatusCode, one.code);
        EXPECT_EQ(response.IsRetriableError(), one.isRetriable);
        // The text of an error answer, such as "none" or "busy", isn't passed on as content.
        EXPECT_EQ(response.GetContentAs<ResponseContentBuffer>()->Text(), response.IsAnyError() ? "" : "hello");

        // The file of the successful first case would otherwise still be there and look like a
        // leftover of the failed ones.
        Files::Delete(path);
        const MorvekHttpResponse file = send(factory.File(URL, path, GetParam()));
        EXPECT_EQ(file.Status, one.status);
        EXPECT_EQ(Files::Exists(path), !file.IsAnyError()) << "no half file stays";
        EXPECT_EQ(file.GetContentAs<ResponseContentFile>()->Length(), file.IsAnyError() ? 0 : 5);
    }
}

TEST_P(Downloader, RefusesAnAnswerThatUnpacksBeyondAllMeasure)
{
    // It unpacks to one byte more than LARGEST_BODY, so the limit has to be applied to the
    // unpacked size.
    const std::string packed(AsText(Zlib::Deflate(Bytes(LARGEST_BODY + 1), Zlib::Wrapping::Gzip)));
    const TestServer server(
        [&](const auto&) { return TestServer::Reply {packed, 200, {{"Content-Encoding", "gzip"}}}; });
    const MorvekHttpResponse response = stage.Await(factory.Get(URL, GetParam())->Send({}));
    EXPECT_EQ(response.ErrorMessage, "The answer is too large");
}

TEST_P(Downloader, GivesUpAfterAMinute)
{
    stage.OutrunWorkers();
    TestServer server([](const auto&) { return Reply {.body = "late", .manner = Manner::Silent}; });
    const auto downloader = factory.Get(URL, GetParam());
    const auto sending = downloader->Send(source.Token());
    // After 59 seconds the request must still be running; 1.1 more bring it just past 60.
    stage.Pass(59);
    EXPECT_FALSE(downloader->IsDone());
    stage.Pass(1.1);
    const MorvekHttpResponse response = stage.Await(sending);
    EXPECT_EQ(response.Status, HttpResponseStatus::ClientTimeout);
    EXPECT_EQ(response.ErrorMessage, "Request timeout");
}

TEST_P(Downloader, AFileThatStallsIsGoneBeforeTheNextTry)
{
    stage.OutrunWorkers();
    const std::string body(100'000, 'x');
    TestServer server([&](const auto&) { return Reply {.body = body, .manner = Manner::Stalled}; });
    const auto path = PersistentFolder::Path() / "download";
    const auto downloader = factory.File(URL, path, GetParam());
    downloader->SetTimeout(90); // a large one may take its time
    const auto sending = downloader->Send(source.Token());
    const bool comesInPieces = GetParam();
    // HttpClient must already have written part of the file, so that there is something to remove.
    // For the engine it is enough that the request has reached the server.
    ASSERT_TRUE(stage.Until([&] {
        return comesInPieces ? Files::Exists(path) && std::filesystem::file_size(path) > 0 : server.Count("/x") == 1;
    }));
    stage.Pass(85);
    EXPECT_FALSE(downloader->IsDone());
    // 85 and 6 make 91 seconds, just beyond the 90 set above.
    stage.Pass(6);
    EXPECT_EQ(stage.Await(sending).Status, HttpResponseStatus::ClientTimeout);
    EXPECT_FALSE(Files::Exists(path));

    server.SetHandler([&](const auto&) { return Reply {body}; });
    EXPECT_FALSE(send(factory.File(URL, path, GetParam())).IsAnyError());
    // The second try uses the same path and must leave exactly one whole body there, with nothing
    // of the first before it.
    EXPECT_EQ(Files::ReadText(path), body);
}

TEST_P(Downloader, EndsWhenItsCallerDoes)
{
    stage.OutrunWorkers();
    TestServer server([](const auto&) { return Reply {.body = "late", .manner = Manner::Silent}; });
    const auto downloader = factory.Get(URL, GetParam());
    const auto sending = downloader->Send(source.Token());
    // Cancelling earlier could end the call before anything was sent, which would be a different
    // case.
    ASSERT_TRUE(stage.Until([&] { return server.Count("/x") == 1; }));
    source.Cancel();
    // Cancelling ends in a response and not in an exception, but the two transports report it with
    // different statuses.
    const auto expected = GetParam() ? HttpResponseStatus::SystemError : HttpResponseStatus::Cancelled;
    EXPECT_EQ(stage.Await(sending).Status, expected);
}

TEST(EngineDownloader, CanBeLetGoWhenItsAnswerIsThereUntold)
{
    Stage stage;
    TestServer server([](const auto&) { return Reply {"hello"}; });
    const auto path = PersistentFolder::Path() / "download";
    const auto downloader = MorvekDownloaderFactory::CreateDefault().File(URL, path, false);
    const auto sending = downloader->Send({});
    const auto isThere = [&path] { return Files::Exists(path) && std::filesystem::file_size(path) == 5; };
    // Sleeping instead of running the stage lets the file arrive while the downloader hasn't yet
    // been told. The wait gives up after 1000 looks of 10 ms, about ten seconds.
    for (int looks = 0; looks < 1000 && !isThere(); ++looks)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    ASSERT_TRUE(isThere());
    downloader->Dispose();
    // Disposing at this point must not turn the finished download into an error or leave the
    // caller waiting.
    EXPECT_FALSE(stage.Await(sending).IsAnyError());
}

TEST_P(Downloader, PostsFieldsAndHeaders)
{
    TestServer server([](const auto&) { return Reply {"ok"}; });
    // A space, "&", "=" and a letter beyond ASCII would all break the form's syntax if they were
    // sent unescaped.
    const auto post = factory.Post(URL, FormFields {{"name", "a b&c=ü"}, {"t", ""}}, GetParam());
    post->SetHeaders("User-Agent", "game/1");
    EXPECT_FALSE(send(post).IsAnyError());
    const TestServer::Request request = server.Requests().at(0);
    EXPECT_EQ(request.Field("name"), "a b&c=ü");
    EXPECT_EQ(request.Header("User-Agent"), "game/1");
    EXPECT_EQ(request.Header("Content-Type"), "application/x-www-form-urlencoded");
    // HttpClient sends the form in chunks, whereas the engine sends no such header.
    EXPECT_EQ(request.Header("Transfer-Encoding"), GetParam() ? "chunked" : "");
}

}
}
