/*
 * Starts the local server as a child process, waits until it is ready and leads the game's
 * connections to it. The server reports through a file, which holds its address and the authority
 * file for its certificates. The destructor ends the process.
 */
#include "Tests/Support/LocalServerProcess.h"

#include "Engine/Net/HostMap.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Tests/Support/ProjectFolder.h"

#include <csignal>
#include <spawn.h>
#include <sys/wait.h>

using namespace Engine;

namespace {

// The value of a line NAME='value'.
std::string settingIn(const std::string& inText, std::string_view inName)
{
    // The 2 skips the =' after the name: in A='b' the value begins at 0 + 1 + 2 = 3 and ends
    // before the quote at 4. The name must be in the text.
    const size_t begin = inText.find(Format("{}='", inName)) + inName.size() + 2;
    return inText.substr(begin, inText.find('\'', begin) - begin);
}

}

LocalServerProcess::LocalServerProcess() : m_folder(PersistentFolder::Path() / "LocalServer")
{
    const std::filesystem::path ready = m_folder / "ready";
    std::filesystem::create_directories(m_folder);
    std::vector<std::string> words {BuildFolder() / "LocalServer",
                                    "--content",
                                    ProjectFolder() / "build/content",
                                    "--pages",
                                    ProjectFolder() / "Server/Pages",
                                    "--data",
                                    m_folder,
                                    "--ready",
                                    ready};
    // These point into the strings of words, so words must be complete by now and stay unchanged
    // until the start. A null has to end the list.
    std::vector<char*> arguments;
    for (std::string& word : words)
        arguments.push_back(word.data());
    arguments.push_back(nullptr);
    if (posix_spawn(&m_process, words.front().c_str(), nullptr, nullptr, arguments.data(), environ) != 0)
        throw std::runtime_error("The local server is not built");
    while (!std::filesystem::exists(ready)) {
        // Gives 0 as long as the process runs. Without this, a server that ends early would leave
        // the loop waiting forever for its file.
        if (waitpid(m_process, nullptr, WNOHANG) != 0)
            throw std::runtime_error("The local server did not start");
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    const std::string settings = Files::ReadText(ready);
    const std::string place = settingIn(settings, "ENGINE_HOSTS");
    HostMap::Set("*", {"127.0.0.1", std::stoi(place.substr(place.rfind(':') + 1))});
    HostMap::SetAuthorityFile(settingIn(settings, "ENGINE_AUTHORITY"));
}

LocalServerProcess::~LocalServerProcess()
{
    kill(m_process, SIGTERM);
    // Waits for the real end, so that no dead process is left over and the next test doesn't meet
    // this server.
    waitpid(m_process, nullptr, 0);
}
