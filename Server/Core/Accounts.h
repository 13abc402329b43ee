#pragma once

#include "Engine/Data/JsonValue.h"
#include "Server/Core/Database.h"
#include "Server/Net/Request.h"

namespace LocalServer {

// The paths that need no login: the version, new accounts, the login itself, takeovers and error reports.
class Accounts {
public:
    static constexpr const char* COOKIE = "castle"; // the field in which a session's cookie comes

    Accounts(Database& ioDatabase, std::optional<uint64_t> inSeed) : m_database(ioDatabase), m_seed(inSeed) { }

    static bool Answers(const Request& inRequest) { return find(inRequest); }
    static std::map<std::string_view, const Type*> Replies(); // by method and path
    JsonValue Answer(const Request& inRequest, Seconds inNow);

    static std::string NewPassword() { return RandomText(8); }
    void Settle(Player& ioPlayer) const; // gives an account its castle
    void ConvertOldPlayers(Seconds inNow);

private:
    struct Path {
        JsonValue (Accounts::*answer)(const Request&);
        const Type& reply; // as the game reads it
    };
    static const std::map<std::string, Path, std::less<>>& paths(); // by method and path
    static const Path* find(const Request& inRequest);

    JsonValue version(const Request& inRequest);
    JsonValue makeGuest(const Request& inRequest);
    JsonValue firstLogin(const Request& inRequest);
    JsonValue enterWorld(const Request& inRequest);
    JsonValue secondLogin(const Request& inRequest);
    JsonValue logReport(const Request& inRequest);
    // The player whose account and password it carries.
    std::optional<Player> findSender(const Request& inRequest);
    Player requireSender(const Request& inRequest);

    // A player moves to another device: Takeover.cpp.
    JsonValue giveCode(const Request& inRequest);
    JsonValue confirmCode(const Request& inRequest);
    JsonValue takeOver(const Request& inRequest);
    // The player to whom the request's code leads, if it does. The reply tells why not.
    std::optional<int> openCode(const Request& inRequest, JsonValue& outReply);

    Database& m_database;
    std::optional<uint64_t> m_seed;
    Seconds m_now = 0; // of the request
};

}
