/*
 * Runs the local server within the game's process and lets tests make its requests fail. open
 * joins a clock driven by frames, the game and the HTTP listener, and points the game's addresses
 * at that listener. Requests arrive at answer on the server's threads, where faultOf decides what
 * becomes of each before the game sees it.
 */
#include "Tools/QuickStart/EmbeddedServer.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Http.h"

using namespace Engine;
using LocalServer::Request;
using LocalServer::Response;

namespace {

// The server's clock moves before any of the game runs: a request that a long frame makes due would else race it, and
// be refused as too early.
Static<Subject<>> s_frameBegins;
const bool s_isRegistered = FrameLoop::AddSystem(FrameLoop::Step::Input, [] { s_frameBegins->Send(); });

}

EmbeddedServer::EmbeddedServer(Seconds inNow, std::optional<uint64_t> inSeed, bool inIsDurable)
    : m_seed(inSeed), m_isDurable(inIsDurable), m_now(inNow)
{
    FindFolders();
    open();
}

void EmbeddedServer::open()
{
    m_frames.End();
    // Each frame counts from the same start instead of adding to the last value. After Revive the
    // clock goes on from where it was.
    m_frames = s_frameBegins->SubscribeUnowned(
        [this, now = Now(), start = Time::Now()](const Unit&) { m_now = now + Seconds(Time::Now() - start); });

    const std::filesystem::path folder = PersistentFolder::Path() / "LocalServer";
    std::filesystem::create_directories(folder);
    m_game.emplace(LocalServer::Game::Options {.database = m_isDurable ? folder / "players.db" : ":memory:",
                                               .clock = [this] { return Now(); },
                                               .seed = m_seed});
    m_isDead = false;
    // Made after the game, because requests may come in at once and are answered from it. Kill
    // takes the two down in the opposite order.
    m_http = std::make_unique<LocalServer::Http>(folder, [this](const Request& request) { return answer(request); });
    HostMap::Set("*", {"127.0.0.1", m_http->Port()});
    HostMap::SetAuthorityFile(m_http->CertificateFile());
}

void EmbeddedServer::Kill()
{
    if (!m_isDurable)
        throw std::logic_error("Only a durable server can be killed");
    m_http.reset();
    m_game.reset();
}

void EmbeddedServer::Revive()
{
    // Resetting what is already gone does nothing, so this works after Kill as well as after
    // Fault::Killed.
    Kill();
    open();
}

EmbeddedServer::~EmbeddedServer() { m_frames.End(); }

void EmbeddedServer::FindFolders()
{
    const auto project = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path().parent_path();
    LocalServer::Folders::Set({.content = project / "build/content", .server = project / "Server"});
}

void EmbeddedServer::FailNext(std::string inPath, Fault inFault)
{
    const std::scoped_lock lock(m_mutex);
    m_nextFaults.emplace(std::move(inPath), inFault);
}

void EmbeddedServer::SetFaults(std::function<Fault(const Request&)> inChoose)
{
    const std::scoped_lock lock(m_mutex);
    m_chooseFault = std::move(inChoose);
}

int EmbeddedServer::CountOf(std::string_view inPath)
{
    const std::scoped_lock lock(m_mutex);
    const auto found = Find(m_counts, inPath);
    return found ? *found : 0;
}

EmbeddedServer::Fault EmbeddedServer::faultOf(const Request& inRequest)
{
    // Held while m_chooseFault runs, so that function must not call FailNext, SetFaults or
    // CountOf: the mutex can't be locked twice by one thread.
    const std::scoped_lock lock(m_mutex);
    ++m_counts[inRequest.path];
    if (m_isDead)
        return Fault::Failed;
    // Each planned fault serves one request, and those of the same path are used in the order they
    // were added.
    if (const auto [next, end] = m_nextFaults.equal_range(inRequest.path); next != end)
        return m_nextFaults.extract(next).mapped();
    return m_chooseFault ? m_chooseFault(inRequest) : Fault::None;
}

Response EmbeddedServer::answer(const Request& inRequest)
{
    switch (faultOf(inRequest)) {
    case Fault::None:
        return m_game->Answer(inRequest);
    case Fault::Refused:
        return {.body = Format(R"({{"status":{}}})", LocalServer::Refusal::BAD_REQUEST)};
    case Fault::Killed:
        // Set before the game answers, so that requests arriving meanwhile fail already.
        m_isDead = true;
        [[fallthrough]];
    case Fault::ReplyLost:
        m_game->Answer(inRequest);
        break;
    case Fault::Failed:
        break;
    }
    return Response::Failed();
}
