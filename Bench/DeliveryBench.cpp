/*
 * Starts a LocalServer process for the benchmark's duration and fetches the same bundles from it
 * in two ways, with curl and with the game's AssetBundleManager. Server starts the process, reads
 * its port and authority file from the file it writes when ready, and stops it at the end. Each
 * round times curl first and the game second, and the best time of each goes into the result.
 */
#include "Bench/SecondsOf.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

// How fast the packed content comes from the local server, compared with curl. Needs LocalServer and packed content.
namespace Morvek {
namespace {

constexpr const char* FOLDER_URL = "https://static.morvek.test/sp/ja/1.0/asset";

// Takes the arguments by value because posix_spawnp wants pointers to mutable characters, which
// stay valid until it returns. The caller must wait for the returned process.
pid_t begin(std::vector<std::string> inArguments)
{
    std::vector<char*> arguments;
    for (std::string& argument : inArguments)
        arguments.push_back(argument.data());
    // The argument list has to end with a null pointer.
    arguments.push_back(nullptr);
    pid_t process = 0;
    if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0)
        throw std::runtime_error(inArguments[0] + " can't be started");
    return process;
}

// The folder and the path of the ready file are initialized before the constructor's body runs,
// which passes both to the process.
struct Server {
    Server()
    {
        // The server is looked up beside the running benchmark, whatever the working directory;
        // the content paths do depend on that directory.
        process = begin({std::filesystem::read_symlink("/proc/self/exe").parent_path() / "LocalServer", "--content",
                         "build/content", "--server", "Server", "--data", folder, "--ready", ready});
        while (!Files::Exists(ready))
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        const std::string settings = Files::ReadText(ready);
        // The searched text is ten characters long, so the number is read from right behind the
        // colon.
        port = std::atoi(settings.c_str() + settings.find("127.0.0.1:") + 10);
        // Takes the last quoted value: from a line ending in NAME='/tmp/a.pem' the first step
        // leaves /tmp/a.pem' and the next one cuts at the quote.
        authority = settings.substr(settings.rfind("='") + 2);
        authority.resize(authority.find('\''));
    }
    ~Server()
    {
        // Waiting for the process to end comes before removing the folder, or it could still be
        // writing there.
        kill(process, SIGTERM);
        waitpid(process, nullptr, 0);
        std::filesystem::remove_all(folder);
    }

    const std::filesystem::path folder = std::filesystem::temp_directory_path() / Format("delivery-{}", getpid());
    const std::filesystem::path ready = folder / "ready";
    pid_t process = 0;
    int port = 0;
    std::string authority;
};

// Writes one url and output pair for each bundle into a curl config file before the clock starts,
// so only the transfer and curl's own start are timed. The empty host and port in --connect-to
// send every request to the local port, while the URLs keep their host name.
double timeCurl(const Server& inServer)
{
    std::string list;
    for (const std::filesystem::path& file : Files::List("build/content/static/android")) {
        if (file.extension() == AssetBundleConst::EXTENSION)
            list += Format("url={}/android/{}\noutput={}\n", FOLDER_URL, file.filename().native(),
                           (inServer.folder / "curl" / file.filename()).native());
    }
    Files::Write(inServer.folder / "list", list);
    return SecondsOf([&] {
        waitpid(begin({"curl", "--silent", "--parallel", "--parallel-max", "3", "--create-dirs", "--cacert",
                       inServer.authority, "--connect-to", Format("::127.0.0.1:{}", inServer.port), "--config",
                       inServer.folder / "list"}),
                nullptr, 0);
    });
}

Task<> download()
{
    AssetBundleManager& manager = *AssetBundleManager::Instance();
    co_await manager.DownloadAllBundles({}, {});
    // Ends the FrameLoop::Run in which timeGame waits.
    FrameLoop::Quit();
}

// Setting up the stage and initializing the manager stay outside the measured time.
double timeGame(const Server& inServer)
{
    Stage stage;
    Resources::SetFile("build/content/Resources");
    HostMap::Set("*", {"127.0.0.1", inServer.port});
    HostMap::SetAuthorityFile(inServer.authority);
    stage.Await(AssetBundleManager::Instance()->Initialize(FOLDER_URL, {}));
    return SecondsOf([] {
        const Task<> task = download();
        FrameLoop::Run();
    });
}

void BundleDelivery(benchmark::State& state)
{
    const Server server;
    double curl = 60, game = 60; // the best of all rounds
    for (auto _ : state) {
        curl = std::min(curl, timeCurl(server));
        game = std::min(game, timeGame(server));
    }
    // Above 1 the game is faster than curl: 3 s for curl and 4 s for the game give 0.75.
    state.counters["speed_of_curl"] = curl / game;
    state.counters["seconds"] = game;
}
BENCHMARK(BundleDelivery)->Unit(benchmark::kMillisecond)->Iterations(10);

}
}
