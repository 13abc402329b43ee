#pragma once

#include "Server/Core/Accounts.h"

namespace LocalServer {

// The whole server but for its socket: a request goes in, its response comes out. Any thread may call; players are
// answered one at a time. Folders must be set.
class Game {
public:
    struct Options {
        std::filesystem::path database = ":memory:";
        std::function<Seconds()> clock = [] { return Seconds(std::time(nullptr)); };
        std::optional<uint64_t> seed; // of the luck of new players; without one, nobody can foretell it
    };
    struct Account {
        int id = 0;
        std::string password;
    };

    explicit Game(Options inOptions);

    Response Answer(const Request& inRequest);

    // A new account with a castle as new, for a prepared player.
    Account AddPlayer();
    // Looks at a player or changes one, in a transaction of its own.
    void Edit(int inId, const std::function<void(Player&)>& inEdit);

private:
    Response answerInTransaction(const Request& inRequest, Seconds inNow);
    Response answerPlayer(const Request& inRequest, Seconds inNow);

    std::function<Seconds()> m_clock;
    Database m_database;
    Accounts m_accounts;
    std::mutex m_mutex;
};

}
