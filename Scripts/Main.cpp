// The game as people play it: in a window, with the desktop's sound, notices and browser.
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Location.h"
#include "Engine/Device/Notifications.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Base/Device/PaintedCameras.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/Player/WalkConstants.h"

// Without a window the program ends with 1, before sound, notices or the rest are set up. The
// desktop's services are chosen before the first scene is loaded, so it finds them in place.
int main()
{
    constexpr const char* NAME = "宵城記";
    if (!Engine::Screen::OpenWindow(NAME))
        return 1;
    Engine::AudioOutput::Open();
    Engine::Notifications::UseDesktop(Morvek::MorvekConf::ApplicationId(), NAME);
    Engine::Launcher::UseDesktop();
    Engine::Location::UseDesktop({Morvek::WalkConstants::TOWN_LATITUDE, Morvek::WalkConstants::TOWN_LONGITUDE});
    Morvek::PaintedCameras::GiveToPhone();
    // Loading is started but not awaited. Run() then keeps main() busy until the game is over, and
    // EndGame() follows it.
    Engine::Scenes::Load(Morvek::SceneData::SCENE_SPLASH).Forget();
    Engine::FrameLoop::Run();
    Engine::FrameLoop::EndGame();
}
