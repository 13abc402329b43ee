#pragma once

#include "Server/Players.h"
#include "Server/Site.h"

namespace LocalServer {

// The addresses under which one server plays all its parts.
constexpr const char* WEB_ADDRESS = "https://www.morvek.test";
constexpr const char* STATIC_ADDRESS = "https://static.morvek.test";
constexpr const char* APPLICATION_ADDRESS = "https://app.morvek.test/";

// The server's clock is that of Japan, wherever it stands.
std::string TimeInJapan(int64_t inSeconds);

// What belongs to one request of a player: the deeds of Game change the player and write the reply.
struct Turn {
    const Request& request;
    Player& player;
    JsonValue reply;
};

// Decides what the game asks it, in the order in which it is asked. A new feature adds its deeds to the table with
// AddDeeds, in a file of its own.
class Game {
public:
    using Deed = void (*)(Turn& inOutTurn);
    using Deeds = std::map<std::string, Deed, std::less<>>;

    Game(std::filesystem::path inContent, std::filesystem::path inPages, const std::filesystem::path& inData);

    Reply Answer(const Request& inRequest);

    static bool AddDeeds(Deeds inDeeds);

private:
    std::optional<JsonValue> answerBeforeLogin(const Request& inRequest);
    Reply answerPlayer(const Request& inRequest, const std::string& inKey);

    JsonValue tellVersion(const Request& inRequest);
    JsonValue makeGuest(const Request& inRequest);
    JsonValue firstLogin(const Request& inRequest);
    JsonValue enterWorld(const Request& inRequest);
    JsonValue secondLogin(const Request& inRequest);
    JsonValue noteFailure(const Request& inRequest);
    // Whose account and password the request's form holds.
    std::optional<Player> senderOf(const Request& inRequest);

    // A player moves to another device: Takeover.cpp.
    JsonValue giveCode(const Request& inRequest);
    JsonValue confirmCode(const Request& inRequest);
    JsonValue takeOver(const Request& inRequest);
    // The player to whom the request's code leads, if it does. The reply tells why not.
    std::optional<int> openCode(const Request& inRequest, JsonValue& outReply);

    Site m_site;
    std::filesystem::path m_content;
    Players m_players;
    // To requests before the login. They name passwords and never leave the memory.
    using KeptReply = std::pair<std::string, std::string>;
    std::deque<KeptReply> m_lastReplies;
    std::mutex m_mutex;
};

}
