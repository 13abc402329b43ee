/*
 * Times whole requests, from the call to the finished reply, against a game server inside this
 * process. Each benchmark fills a new account with the veteran's data, logs in as it, and then
 * sends one path again and again. The replies form a chain: each brings the token that the next
 * request must carry, so a refused request ends the run.
 */
#include "Engine/Storage/PersistentFolder.h"
#include "Server/Core/Route.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Parties.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace LocalServer {
namespace {

// The most that a request does: it changes the army, and its reply, which is kept, holds all of it.
AbstractSwordStoreApi changeAndList(Call& ioCall)
{
    ++GetSword(ioCall.player, 1).exp;
    AbstractSwordStoreApi reply;
    WriteSwordStore(ioCall.player, reply);
    return reply;
}

const Route ROUTES[] {{"/bench/change", changeAndList}};

// Under 5 ms, with its transaction on the disk.
void requestOfTheVeteran(benchmark::State& inState, const char* inPath)
{
    EmbeddedServer::FindFolders();
    PersistentFolder::UseTemporary();
    // The library may call this function several times to settle on its number of iterations, and
    // each call begins with a database of its own.
    Game game({.database = PersistentFolder::Path() / Format("{}.sqlite", RandomText(4))});
    const Game::Account account = game.AddPlayer();
    game.Edit(account.id, [](Player& player) { PreparedPlayer("veteran").ApplyTo(player); });
    const std::string id = std::to_string(account.id);
    const JsonValue login = JsonValue::Parse(
        game.Answer({.path = "/login/sp", .fields = {{"sp_id", id}, {"passwd", account.password}}}).body);
    Request request {.path = inPath,
                     .query = {{"uid", id}},
                     .fields = {{Accounts::COOKIE, login["cookie_value"].Text()}, {"t", login["t"].Text()}}};
    for (auto _ : inState) {
        const Response response = game.Answer(request);
        // Reading the reply is the player's work, not the server's, so it stays out of the time.
        inState.PauseTiming();
        const JsonValue reply = JsonValue::Parse(response.body);
        if (reply["status"].Int(-1) != 0)
            return inState.SkipWithError("The request is refused");
        request.fields["t"] = reply["t"].Text();
        inState.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(requestOfTheVeteran, home, "/home/index")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(requestOfTheVeteran, list, "/party/list")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(requestOfTheVeteran, change, "/bench/change")->Unit(benchmark::kMillisecond);

}
}
