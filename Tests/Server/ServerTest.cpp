/*
 * Runs a game object in process: a path and fields become a request, and its answer becomes JSON.
 * A test calls begin first, which adds a player, applies the preparation and logs in, so that an
 * account and a session exist. From then on send puts the session's cookie and token into the
 * requests and keeps the token that a reply brings. The methods built on send differ in how they
 * judge the status. Rules are reached past the requests through edit, which works on the stored
 * player of the current account.
 */
#include "Tests/Server/ServerTest.h"

#include "Engine/Crypto/Aes.h"
#include "Engine/Crypto/Digest.h"
#include "Scripts/Base/MorvekConf.h"
#include "Server/Players/PreparedPlayer.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace LocalServer {

namespace {

// The status stands outside the encrypted data, so it is copied into the decrypted object. Callers
// can then read "status" in the same way from both kinds of reply.
JsonValue decrypted(const JsonValue& inReply)
{
    const Bytes text = Aes::Decrypt(Aes::Mode::Cbc, AsBytes(MorvekConf::BattleKey()), FromHex(inReply["iv"].Text()),
                                    FromHex(inReply["data"].Text()));
    JsonValue reply = JsonValue::Parse(AsText(text));
    reply.Set("status", inReply["status"]);
    return reply;
}

}

ServerTest::ServerTest()
{
    EmbeddedServer::FindFolders();
    // The clock reads the member whenever it is asked, so a test moves the server's time by
    // assigning now.
    game.emplace(Game::Options {.clock = [this] { return now; }, .seed = 1});
}

void ServerTest::begin(const std::string& inPlayer, std::string_view inChanges)
{
    const PreparedPlayer prepared(inPlayer, inChanges);
    // The time is set before the account is added and logged in, so both happen at it. A
    // preparation without a time keeps the one the test has set before begin.
    now = prepared.Now().value_or(now);
    account = game->AddPlayer();
    edit([&prepared](Player& player) { prepared.ApplyTo(player); });
    logIn();
}

void ServerTest::logIn()
{
    newSession();
    post("/login/start");
}

void ServerTest::newSession()
{
    // Without this, send would put the old cookie and token into the login. The empty session also
    // keeps send from logging in on its own while this request is under way.
    session.clear();
    const JsonValue login = post("/login/sp", {{"sp_id", std::to_string(account.id)}, {"passwd", account.password}});
    session[login["cookie_name"].Text()] = login["cookie_value"].Text();
}

JsonValue ServerTest::send(const std::string& inPath, Request::Values inFields)
{
    // The present time is stored before the comparison. The "/login/start" that logIn sends from
    // here therefore finds no silence, where it would otherwise log in again without end.
    if (std::exchange(m_answeredAt, now) < now - Database::LONGEST_SILENCE && !session.empty())
        logIn();
    // A key that is already there is kept, so a field the test names wins over the session's.
    inFields.insert(session.begin(), session.end());
    const Response response =
        game->Answer({.path = inPath, .query = {{"uid", std::to_string(account.id)}}, .fields = std::move(inFields)});
    if (response.status != 200)
        throw std::runtime_error(Format("{} is answered with HTTP {}", inPath, response.status));
    const JsonValue reply = JsonValue::Parse(response.body);
    if (reply.Contains("t"))
        session["t"] = reply["t"].Text();
    return reply.Contains("iv") ? decrypted(reply) : reply;
}

JsonValue ServerTest::post(const std::string& inPath, Request::Values inFields)
{
    const JsonValue reply = send(inPath, std::move(inFields));
    if (reply["status"].Int() != 0)
        throw std::runtime_error(Format("{} is answered with the status {}", inPath, reply["status"].Int()));
    return reply;
}

bool ServerTest::isRefused(const std::string& inPath, Request::Values inFields)
{
    return send(inPath, std::move(inFields))["status"].Int() == Refusal::BAD_REQUEST;
}

bool ServerTest::isOutOfDate(const std::string& inPath, Request::Values inFields)
{
    return send(inPath, std::move(inFields))["status"].Int() == Refusal::OUT_OF_DATE;
}

Player ServerTest::copyOfPlayer()
{
    std::optional<Player> copy;
    edit([&copy](Player& player) { copy = player; }); // it has read no record yet, so it shares none
    return *copy;
}

Request::Values ServerTest::eventForm(int inEventId, int inFieldId, int inItemId, int inPartyNo)
{
    return {{"event_id", std::to_string(inEventId)},
            {"event_field_id", std::to_string(inFieldId)},
            {"party_no", std::to_string(inPartyNo)},
            {"item_id", std::to_string(inItemId)}};
}

BattleBattleApi ServerTest::battleThatIs(bool inIsWon)
{
    BattleBattleApi battle;
    // For conclude, whatever is not Lose is won, so A stands for any victory.
    battle.result.emplace().rank = inIsWon ? BattleData::Rank::A : BattleData::Rank::Lose;
    battle.result->drop_reward.emplace();
    battle.result->player.emplace().party.emplace(); // nobody is hurt
    return battle;
}

BattleBattleApi ServerTest::conclude(BattleBattleApi inBattle)
{
    edit([&](Player& player) {
        // A copy, so that Conclude is given the sortie as it stood before EndEncounter worked on
        // the player.
        const Sortie sortie = player.Get<Sortie>();
        inBattle.finish = EndEncounter(player, inBattle.result->rank != BattleData::Rank::Lose, false).finish;
        EventKind::Conclude(player, sortie, inBattle);
    });
    return inBattle;
}

}
