/*
 * Follows a failure from the throw to the report that reaches the server. Failures are thrown or
 * captured while RequestManager has no AppUrl. ErrorPopup shows them and the reports wait until
 * the address is set and SendAccumulateReport is called. TestServer keeps the requests, whose form
 * fields are then compared. The last two tests need no server: they check the text that
 * ExceptionMessage builds and the codes it gives to exceptions.
 */
#include "Scripts/System/Errors/ExceptionSender.h"

#include "Engine/Core/Log.h"
#include "Engine/Device/Platform.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

TEST(ExceptionSender, ShowsOneFailureAndKeepsReportsUntilTheServerIsKnown)
{
    GameStage stage;
    TestServer server([](const auto&) { return TestServer::Reply {"{}"}; });
    RequestManager& requests = GameObject::Create("Requests").AddComponent<RequestManager>();
    PlayerData::Current().clientVersion = "1.2";
    stage.Manager().SceneLog = "first\nsecond\n";
    // The report drops the "(at <...>:0)" suffix, the std::function line and the blank last line,
    // and joins the rest with bars. The space before the suffix stays, hence "Game.Act ()
    // |Game.Tap ()".
    const std::string trace = "Game.Act () (at <00000000000000000000000000000000>:0)\nstd::function\nGame.Tap ()\n ";
    ExceptionSender::Throw(ClientException(7, "what happened"), true, false, trace);
    EXPECT_TRUE(stage.Manager().ErrorPopup().IsActive());
    // The popup for 7 is still open, so this failure leaves no report: the two requests below
    // carry 7 and 9. Once the popup is disabled, 9 counts again.
    ExceptionSender::Throw(ClientException(8, "dropped"));
    stage.Manager().ErrorPopup().Disable();
    ExceptionSender::Throw(ClientException(9, "shown again"));
    stage.Frame();
    EXPECT_TRUE(server.Requests().empty());

    requests.AppUrl = "https://app.game.test";
    ExceptionSender::SendAccumulateReport(false);
    ASSERT_TRUE(stage.Until([&] { return server.Requests().size() == 2; }));
    const TestServer::Request report = server.Requests()[0];
    // The client code arrives with 100000 added, so 7 becomes 100007. The message is the
    // exception's text followed by SceneLog, with each newline turned into a bar.
    const std::pair<const char*, const char*> fields[] = {
        {"device", "2"},          {"app_ver", "1.2"},
        {"error_code", "100007"}, {"error_message", "what happened|first|second|"},
        {"network", "2"},         {"stacktrace", "Game.Act () |Game.Tap ()"},
        {"game_type", "0"},       {"scene", "Boot"},
        {"is_http_client", "0"},
    };
    for (const auto& [name, value] : fields)
        EXPECT_EQ(report.Field(name), value) << name;
    EXPECT_EQ(server.Requests()[1].Field("error_code"), "100009");
}

TEST(EngineErrorCapture, TellsWhatTheBrowserLoggedBeforeAFailure)
{
    GameStage stage;
    TestServer server([](const auto&) { return TestServer::Reply {"{}"}; });
    RequestManager& requests = GameObject::Create("Requests").AddComponent<RequestManager>();
    SetPlatform(Platform::Browser);
    // Twelve lines go in and ten come out, so 1 and 2 are dropped and 3 becomes entry [01]. Each
    // text is cut to 200 characters: "3" keeps 199 of its 250 x's, "12" keeps 198.
    for (int i = 1; i <= 12; ++i)
        Log::Info(std::to_string(i) + std::string(250, 'x'));
    stage.Frame();
    SetPlatform(Platform::Android); // whose reports need no page around the game
    Log::Info("not kept");
    ReportFailure(std::make_exception_ptr(std::runtime_error("broken")), "a test");
    stage.Frame();
    stage.TakeReports();
    EXPECT_TRUE(stage.Manager().ErrorPopup().IsActive());

    requests.AppUrl = "https://app.game.test";
    ExceptionSender::SendAccumulateReport(false);
    ASSERT_TRUE(stage.Until([&] { return !server.Requests().empty(); }));
    const std::string trace = server.Requests()[0].Field("stacktrace");
    EXPECT_EQ(server.Requests()[0].Field("error_code"), "100000");
    EXPECT_TRUE(trace.contains("|[01][Boot] 3" + std::string(199, 'x') + "|[02]")) << trace;
    EXPECT_TRUE(trace.ends_with("|[10][Boot] 12" + std::string(198, 'x'))) << trace;
}

TEST(ExceptionMessage, TellsWhatIsKnown)
{
    GameStage stage;
    ExceptionMessage message = ExceptionMessage::CreateCustom(
        1, "RequestManager", "", {.method = "post", .file = "C:\\game\\Assets\\Net\\Post.x", .line = 12});
    // The path is cut to start at Assets and gets forward slashes. The exception entry is written
    // as <Null> rather than left out.
    EXPECT_EQ(message.createMessageContent(),
              "[Scene] Boot|[Class] RequestManager|[Method] post|"
              "[FilePath] Assets/Net/Post.x|[LineNum] 12|[Exception] <Null>|");
    // With true as the third argument an empty value is skipped, so "Left out" doesn't appear.
    // Newlines inside a value become bars, like the ends of entries.
    message.Add("Flag", true).Add("Lines", "a\nb").Add("Left out", "", true);
    EXPECT_TRUE(message.createMessageContent().ends_with("[Flag] True|[Lines] a|b|"));
    // A name can be added once; a second "Flag" throws, even with a value of another type.
    EXPECT_THROW(message.Add("Flag", 1), std::invalid_argument);
    // As a request exception the same kind of small code is counted from 400000, not from 100000
    // as for a ClientException.
    EXPECT_EQ(message.AsRequestException().ErrorCode(), 400001);
}

TEST(ExceptionMessage, KnowsFailuresOfThePlatformByTheirCodes)
{
    const auto ofLibrary = [](std::errc code) {
        return std::make_exception_ptr(
            std::filesystem::filesystem_error("", "/no/such/file", std::make_error_code(code)));
    };
    // A refused access gives 9 whether it comes as a FileError with errno or as the standard
    // library's filesystem_error. A null pointer and an exception of no known kind both give
    // 99999.
    const std::pair<std::exception_ptr, int> cases[] = {
        {nullptr, 99999},
        {std::make_exception_ptr(std::runtime_error("other")), 99999},
        {std::make_exception_ptr(FileError("open", "file", EACCES)), 9},
        {std::make_exception_ptr(FileError("write", "file", ENOSPC)), 3},
        {ofLibrary(std::errc::permission_denied), 9},
        {ofLibrary(std::errc::no_such_file_or_directory), 10},
    };
    for (const auto& [failure, code] : cases)
        EXPECT_EQ(ExceptionMessage::ErrorCodeFromException(failure), code);
}

}
}
