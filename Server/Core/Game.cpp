/*
 * Takes each request from its arrival to its response. Downloads, tiles and pages are answered
 * without the lock; the rest goes one at a time through answerInTransaction, either to Accounts or
 * to a Route handler that works on a loaded Player. The handler's changes, the new token and the
 * kept reply are committed together; an exception rolls them back and becomes a status in the
 * envelope.
 */
#include "Server/Core/Game.h"

#include "Server/Core/Route.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"
#include "Server/Town/TownTiles.h"

namespace LocalServer {

namespace {

constexpr int SERVER_FAULT = 99; // the game shows any status that it doesn't know as an error

// Around every answer to the game: the time, and whether all went well.
Response enveloped(JsonValue inReply, Seconds inNow, int inStatus = 0)
{
    inReply.Set("now", TimeText(inNow));
    inReply.Set("ev", Site::PicturesVersion());
    inReply.Set("status", inStatus);
    return {.body = inReply.Write()};
}

}

Game::Game(Options inOptions)
    : m_clock(std::move(inOptions.clock)), m_database(inOptions.database), m_accounts(m_database, inOptions.seed)
{
    Route::CheckAll();
    Database::Transaction transaction(m_database);
    m_accounts.ConvertOldPlayers(m_clock());
    transaction.Commit();
}

Response Game::Answer(const Request& inRequest)
{
    if (inRequest.host.starts_with("static."))
        return Site::Download(inRequest);
    if (inRequest.host.starts_with("tile."))
        return TownTiles::Answer(inRequest);
    if (inRequest.method == "GET" && !Accounts::Answers(inRequest))
        return Site::Page(inRequest);
    // The database has one connection, which can be in only one transaction at a time, so the lock
    // is held until that has ended.
    const std::scoped_lock lock(m_mutex);
    const Seconds now = m_clock();
    try {
        return answerInTransaction(inRequest, now);
    } catch (const Refusal& refusal) {
        LogLine(Format("{} is refused: {}", inRequest.path, refusal.what()));
        return enveloped({}, now, refusal.status);
    } catch (const std::exception& failure) {
        LogLine(Format("{} has failed: {}", inRequest.path, failure.what()));
        return enveloped({}, now, SERVER_FAULT);
    }
}

Response Game::answerInTransaction(const Request& inRequest, Seconds inNow)
{
    Database::Transaction transaction(m_database);
    Response response = Accounts::Answers(inRequest) ? enveloped(m_accounts.Answer(inRequest, inNow), inNow)
                                                     : answerPlayer(inRequest, inNow);
    transaction.Commit();
    return response;
}

Response Game::answerPlayer(const Request& inRequest, Seconds inNow)
{
    const Route::Handler* const handler = Route::Find(inRequest.path);
    if (!handler) {
        LogLine(Format("{} is a path that nobody answers", inRequest.path));
        return Response::NotFound();
    }
    // No account has the id 0, so a missing or garbled uid fails the cookie test.
    const int id = ParseInt(inRequest.Query("uid")).value_or(0);
    if (!m_database.IsCookieRight(id, inRequest.Field(Accounts::COOKIE)))
        throw Refusal("its sender is not logged in", Refusal::BAD_SESSION);
    // The game sends a request again, token and all, when it heard no answer.
    const std::string digest = inRequest.Digest();
    // Looked up before the token is tested, so a repeat gets its answer even when its token is no
    // longer recent. It carries the token of the first reply, while the envelope sets the time
    // anew.
    if (const std::optional<std::string> kept = m_database.FindReply(id, digest))
        return enveloped(JsonValue::Parse(*kept), inNow);
    if (!m_database.IsTokenRecent(id, inRequest.Field("t"), inNow))
        throw Refusal("its token is not a recent one", Refusal::BAD_SESSION);

    Player player = m_database.Load(id, inNow);
    Require(player.HasCastle(), "its sender has no castle");
    // These act on the player before the handler does, and Save writes what they change along with
    // its changes.
    ReleaseRepaired(player);
    ReleaseRested(player);
    CountDay(player);
    Call call(player, Form(inRequest.fields, inRequest.path), m_database);
    JsonValue reply = (*handler)(call);
    reply.Set("t", m_database.NewToken(id, inNow));
    Response response = enveloped(std::move(reply), inNow);
    // When nothing has changed no reply is kept: a repeat is simply worked out again.
    if (m_database.Save(player))
        m_database.KeepReply(id, digest, response.body);
    return response;
}

Game::Account Game::AddPlayer()
{
    const std::scoped_lock lock(m_mutex);
    Database::Transaction transaction(m_database);
    const std::string password = Accounts::NewPassword();
    // The account comes first because the player needs its id. The password itself leaves only in
    // the return value; the accounts table gets its digest.
    Player player(m_database.CreateAccount(password), m_clock());
    m_accounts.Settle(player);
    m_database.Save(player);
    transaction.Commit();
    return {player.Id(), password};
}

void Game::Edit(int inId, const std::function<void(Player&)>& inEdit)
{
    // The lock isn't recursive, so inEdit must not call this Game. When it throws, nothing is
    // written and the exception goes to the caller.
    const std::scoped_lock lock(m_mutex);
    Database::Transaction transaction(m_database);
    Player player = m_database.Load(inId, m_clock());
    inEdit(player);
    m_database.Save(player);
    transaction.Commit();
}

}
