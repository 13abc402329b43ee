/*
 * Turns web requests into files from the project's page folder, and keeps the game running while
 * such pages load. Pages take real time and don't follow the stage's clock, so UntilPage
 * alternates short sleeps with frames and gives up after 30 seconds.
 */
#include "Tests/Scripts/Common/WebView/PageServer.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"

namespace Morvek {

namespace {

constexpr const char* MANAGERS = R"(
Object Managers
  + RequestManager
  + PopupManager
  + CommonPopupManager systemFont=SystemFont kaishoFont=KaishoFont
)";
constexpr const char* ROOM = R"(
Object Room
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Background  size=1388x852 sprite=Look/Evening
)";

std::filesystem::path pagesFolder()
{
    // Two folders above the one with the executable, so the working directory doesn't matter.
    return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path().parent_path() / "Server/Pages";
}

}

TestServer::Reply PageStage::AnswerPage(const TestServer::Request& inRequest)
{
    // "/notice/privacy?x" becomes "notice/privacy": the question mark at 15 gives a length of 14.
    // Without one the length is huge, and the whole rest is taken.
    const std::string path = inRequest.path.substr(1, inRequest.path.find('?') - 1);
    const bool isPage = path.find('.') == std::string::npos;
    const char* const language = inRequest.path.contains("lang_id=2") ? "en"
        : inRequest.path.contains("lang_id=3")                        ? "zhtw"
                                                                      : "ja";
    const std::filesystem::path file =
        isPage ? pagesFolder() / language / (path + ".html") : pagesFolder() / "shared" / path;
    if (!Files::Exists(file))
        return {.status = 404};
    const char* const type = isPage ? "text/html; charset=utf-8"
        : path.ends_with(".css")    ? "text/css"
        : path.ends_with(".js")     ? "text/javascript"
                                    : "image/svg+xml";
    return {.body = Files::ReadText(file), .headers = {{"Content-Type", type}}};
}

PageStage::PageStage() : server(AnswerPage)
{
    AddScene("Home", ROOM);
    // The managers have to be there before Instance() is used, and to outlive the change to Home
    // below.
    Clone(ReadView(MANAGERS, "Managers")).KeepAcrossScenes();
    RequestManager::Instance()->WwwUrl = "https://www.morvek.test";
    GoTo(MorvekScene::Home);
}

bool PageStage::UntilPage(const std::function<bool()>& inCondition)
{
    const auto patience = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (!inCondition() && std::chrono::steady_clock::now() < patience) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Frame();
    }
    // Asked once more, since the condition may have come true in the last frame before the time
    // ran out.
    return inCondition();
}

void PageStage::PagePicture(const std::string& inName)
{
    if (!std::getenv("PICTURES"))
        return;
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(1);
    // The condition is just a second gone by, in which frames go on and the page can finish
    // drawing.
    UntilPage([end] { return std::chrono::steady_clock::now() > end; });
    Picture(inName);
}

}
