#pragma once

#include "Engine/Streams/Stream.h"
#include "Server/Core/Game.h"

namespace LocalServer {
class Http;
}

// The local server inside the game's own program, on threads of its own, with a new, empty memory. Once it is made, the
// game's addresses lead there, over TLS as always. In a test, make it after the Stage.
class EmbeddedServer {
public:
    using Seconds = LocalServer::Seconds;

    // What becomes of a request.
    enum class Fault {
        None,
        Refused,   // not carried out, and answered with a status: the game shows its error popup
        Failed,    // not carried out, and answered with HTTP 500: the game tries again
        ReplyLost, // carried out, but answered with HTTP 500: the game tries again, and must not pay twice
        Killed,    // carried out, and the server dies before it answers: all fails from then on, until Revive
    };

    // Its time begins at the given one, and passes with the game's frames, however they are turned. A durable one
    // keeps its memory in a file of the device's folder, and can be killed.
    explicit EmbeddedServer(Seconds inNow = std::time(nullptr), std::optional<uint64_t> inSeed = 1,
                            bool inIsDurable = false);
    ~EmbeddedServer();
    EmbeddedServer(const EmbeddedServer&) = delete;

    static void FindFolders(); // from where the program lies: build/PRESET/ of the project

    LocalServer::Game& Game() { return m_game.value(); }
    Seconds Now() const { return m_now; }

    void FailNext(std::string inPath, Fault inFault = Fault::Refused);
    // Asked of every request, downloads too, one at a time but on the server's threads.
    void SetFaults(std::function<Fault(const LocalServer::Request&)> inChoose);
    int CountOf(std::string_view inPath); // how often it was asked for

    void Kill();   // nobody listens any more, and only its file is left
    void Revive(); // from that file, however it has died, and also for a game that has begun anew

private:
    void open();
    LocalServer::Response answer(const LocalServer::Request& inRequest);
    Fault faultOf(const LocalServer::Request& inRequest);

    const std::optional<uint64_t> m_seed;
    const bool m_isDurable;
    std::atomic<Seconds> m_now;
    std::atomic<bool> m_isDead = false;
    Engine::Subscription m_frames;
    std::optional<LocalServer::Game> m_game;

    std::mutex m_mutex; // for these three
    std::multimap<std::string, Fault> m_nextFaults;
    std::function<Fault(const LocalServer::Request&)> m_chooseFault;
    std::map<std::string, int, std::less<>> m_counts;

    std::unique_ptr<LocalServer::Http> m_http; // the last: its threads end first
};
