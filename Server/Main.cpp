#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Server/Core/Contract.h"
#include "Server/Core/Game.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Http.h"
#include "Server/Net/Site.h"

#include <csignal>
#include <sys/prctl.h>

// LocalServer --content build/content --server Server --data FOLDER --ready FILE
// Writes how the game finds it and whom to trust to the ready file, as settings for a shell, and serves until it is
// told to end, or until the program that started it has ended.
// LocalServer --contract
// Prints what games and castles rely on.
int main(int inCount, char** inArguments)
{
    if (inCount == 2 && std::string_view(inArguments[1]) == "--contract") {
        std::fputs(LocalServer::DescribeContract().c_str(), stdout);
        return 0;
    }
    std::map<std::string, std::filesystem::path> options;
    for (int i = 1; i + 1 < inCount; i += 2)
        options[inArguments[i]] = inArguments[i + 1];
    const std::filesystem::path data = options["--data"];
    if (options.size() != 4 || data.empty()) {
        std::fprintf(stderr, "Usage: LocalServer --content FOLDER --server FOLDER --data FOLDER --ready FILE\n");
        return 2;
    }
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    try {
        std::filesystem::create_directories(data);
        LocalServer::Folders::Set({options["--content"], options["--server"]});
        LocalServer::Game game({.database = data / "players.sqlite"});
        const LocalServer::Http http(data,
                                     [&game](const LocalServer::Request& request) { return game.Answer(request); });
        const LocalServer::Http pages(LocalServer::Site::Page); // whatever belongs to an account stays behind TLS
        std::string pageHosts;
        for (const char* const host : LocalServer::Site::PAGE_HOSTS)
            pageHosts += Engine::Format("{}=127.0.0.1:{},", host, pages.Port());
        const std::string authority = std::filesystem::absolute(http.CertificateFile());
        Engine::Files::Write(options["--ready"],
                             Engine::Format("ENGINE_HOSTS='*=127.0.0.1:{}'\nENGINE_PAGES='{}'\nENGINE_AUTHORITY='{}'\n",
                                            http.Port(), pageHosts,
                                            Engine::Strings::Replace(authority, "'", R"('\'')")));
        int signal = 0;
        sigwait(&ends, &signal);
        std::filesystem::remove(options["--ready"]);
    } catch (const std::exception& failure) {
        // On a full disk the database tells of an I/O error, as if the disk were dying.
        constexpr uintmax_t LEAST_ROOM = 1 << 20;
        std::error_code unknown;
        const bool isFull = std::filesystem::space(data, unknown).available < LEAST_ROOM;
        std::fprintf(stderr, "The local server can't start: %s\n", isFull ? "the disk is full" : failure.what());
        return 1;
    }
    return 0;
}
