/*
 * Adds the managers for popups and requests to a game and goes to a room where popups can open.
 * Web pages load in real time, not in the game's, so UntilPage lets both pass together.
 */
#include "Tests/Support/PopupStage.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Requests/RequestManager.h"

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
    Image     Background  size=1388x852 sprite=Look/Pictures/Evening
)";

}

PopupStage::PopupStage()
{
    AddScene("Home", ROOM);
    // Kept, as GoTo changes the scene right after.
    Clone(ReadView(MANAGERS, "Managers")).KeepAcrossScenes();
    RequestManager::Instance()->WwwUrl = "https://www.morvek.test";
    GoTo(MorvekScene::Home);
}

bool PopupStage::UntilPage(const std::function<bool()>& inCondition, double inSeconds)
{
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(inSeconds);
    while (!inCondition() && std::chrono::steady_clock::now() < end) {
        // Frames alone could run through faster than a page loads.
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Frame();
    }
    // Asks once more, so that what came with the last frame counts.
    return inCondition();
}

void PopupStage::PagePicture(const std::string& inName)
{
    // The condition never holds, so this simply gives the page a second to be drawn, and only if a
    // picture is wanted.
    if (std::getenv("PICTURES"))
        UntilPage([] { return false; }, 1);
    Picture(inName);
}

}
