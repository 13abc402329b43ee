// "./play --as" and "--tool": the game in its window, as a prepared player, with the server in the same program.
#include "Engine/Assets/Resources.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Location.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Player/WalkConstants.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Http.h"
#include "Server/Net/Site.h"
#include "Server/Players/PreparedPlayer.h"
#include "Tools/QuickStart/QuickStart.h"

using namespace Morvek;

namespace {

constexpr const char* PLAYER_OF_TOOLS = "developer";

MorvekScene sceneNamed(std::string_view inName)
{
    // Gathered along the way, so the message can list every scene once none has matched.
    std::string names;
    for (const SceneData::Entry& entry : SceneData::MorvekSceneDict()) {
        if (EnumName(entry.scene) == inName)
            return entry.scene;
        names += Format(" {}", EnumName(entry.scene));
    }
    throw std::invalid_argument(Format("There is no scene \"{}\". These are known:{}", inName, names));
}

// Words are taken in pairs of a name and its value, so a lone last word is an error. If an option
// is given twice, the later value holds.
std::pair<std::string, QuickStart::Options> readOptions(std::span<char*> inWords)
{
    std::string player, tool;
    QuickStart::Options options {.seed = std::nullopt};
    for (size_t i = 0; i < inWords.size(); i += 2) {
        const std::string_view name = inWords[i];
        if (i + 1 == inWords.size())
            throw std::invalid_argument(Format("{} lacks its value", name));
        const std::string value = inWords[i + 1];
        if (name == "--as")
            player = value;
        else if (name == "--at")
            options.at = sceneNamed(value);
        else if (name == "--tool")
            tool = value;
        else if (name == "--now")
            options.now = value;
        else if (name == "--language")
            options.language = value;
        else if (name == "--seed")
            options.seed = std::stoull(value);
        else
            throw std::invalid_argument(Format("There is no option {}", name));
    }
    if (tool.empty())
        return {player, options};
    // Done after the loop, so a tool takes the place of a scene from --at, whichever of the two
    // was written first. A tool also needs no --as, since it has a player of its own.
    DebugTools::CheckName(tool);
    options.at = MorvekScene::BattleResultDebug;
    options.arguments = Make<DebugToolArguments>(tool);
    return {player.empty() ? PLAYER_OF_TOOLS : player, options};
}

int play(std::span<char*> inWords)
{
    const auto [player, options] = readOptions(inWords);
    if (player.empty())
        throw std::invalid_argument("--as must name a player");
    // Has to come first, as the path of the resources below is taken from the folders it sets.
    EmbeddedServer::FindFolders();
    Resources::SetFile(LocalServer::Folders::Get().content / "Resources");
    if (!Resources::Bundle())
        throw std::runtime_error("The game's content is not packed yet: ./play does that");
    // Checked before it names a folder, where the player's own downloads and settings are kept.
    if (!LocalServer::Contains(LocalServer::PreparedPlayer::Names(), player))
        throw std::invalid_argument(Format("There is no prepared player \"{}\"", player));
    // From here on, whoever asks for the persistent folder gets the player's own, so this must
    // stand before anything that keeps files there.
    PersistentFolder::Set(PersistentFolder::Path() / player);
    std::filesystem::create_directories(PersistentFolder::Path());
    QuickStart start(player, options, std::time(nullptr));
    if (!Screen::OpenWindow("宵城記 – " + player))
        return 1;
    // Lives until play returns, and so for as long as the frames run: the hosts are mapped to its
    // port, which nobody would answer if it ended sooner.
    const LocalServer::Http pages(LocalServer::Site::Page);
    for (const char* const host : LocalServer::Site::PAGE_HOSTS)
        HostMap::SetPages(host, {"127.0.0.1", pages.Port()});
    AudioOutput::Open();
    Launcher::UseDesktop();
    Location::UseDesktop({WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE});
    // Not waited for, so that the frame loop below is reached.
    start.Run().Forget();
    FrameLoop::Run();
    return 0;
}

}

int main(int inCount, char** inArguments)
{
    // Stays 2 if play throws; 1 means that no window could be opened, and 0 that the game ran to
    // its end.
    int status = 2;
    try {
        // The first argument is the program's own name, which is no option.
        status = play(std::span(inArguments, size_t(inCount)).subspan(1));
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n./play --help tells what can be asked for.\n", failure.what());
    }
    // Reached after a failure too, and only when everything local to play is gone.
    FrameLoop::EndGame();
    return status;
}
