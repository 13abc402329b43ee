#pragma once

#include "Engine/Data/JsonValue.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Server/Core/Game.h"

namespace LocalServer {

// The server without game and socket: a prepared player who is logged in, requests, and a clock to set.
//     begin("veteran");
//     const auto reply = post<PartyListApi>("/party/list");
//     EXPECT_TRUE(isRefused("/sword/protect", {{"serial_id", "9999"}}));
// A test of rules alone calls them on a copy: Player player = copyOfPlayer().
class ServerTest : public testing::Test {
protected:
    ServerTest();

    void begin(const std::string& inPlayer, std::string_view inChanges = {});
    void logIn();      // again, with "/login/start"
    void newSession(); // without it, so that a sortie goes on

    // The whole reply, whatever its status; an encrypted one as the game reads it. Logs in again first, as the game
    // must, when the session has been silent for too long.
    virtual JsonValue send(const std::string& inPath, Request::Values inFields = {});
    // Throws unless the status is 0.
    JsonValue post(const std::string& inPath, Request::Values inFields = {});
    template<class Reply>
    Reply post(const std::string& inPath, Request::Values inFields = {})
    {
        return post(inPath, std::move(inFields)).To<Reply>();
    }
    bool isRefused(const std::string& inPath, Request::Values inFields = {});
    bool isOutOfDate(const std::string& inPath, Request::Values inFields = {}); // the game returns to its title

    void edit(const std::function<void(Player&)>& inEdit) { game->Edit(account.id, inEdit); }
    Player copyOfPlayer();

    // ---- Sorties of events.
    // For "/sally/eventsally".
    static Request::Values eventForm(int inEventId, int inFieldId = 1, int inItemId = 0, int inPartyNo = 1);
    // Books a battle, won or lost by its rank.
    BattleBattleApi conclude(BattleBattleApi inBattle);
    static BattleBattleApi battleThatIs(bool inIsWon); // with nothing else

    Seconds now = *ParseTime("2026-12-10 12:00:00");
    std::optional<Game> game;
    Game::Account account;
    Request::Values session; // the cookie and the token, which a request carries unless it names its own

private:
    Seconds m_answeredAt = 0;
};

}
