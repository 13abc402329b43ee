#pragma once

#include "Engine/Data/JsonValue.h"

struct sqlite3;

namespace LocalServer {

using Engine::Format;
using Engine::JsonValue;

// Hexadecimal digits that nobody can foretell, two for each byte.
std::string RandomText(size_t inBytes);

// An account of a device, and the player that it has in a world, if any.
struct Player {
    int id = 0;         // the account, and the player's number
    std::string cookie; // set at the second login
    JsonValue state;    // empty until a world is entered

    bool IsInWorld() const { return state.Count() > 0; }
};

// Everybody's progress, in a database: what is answered here survives a restart.
class Players {
public:
    explicit Players(const std::filesystem::path& inFile);
    ~Players();
    Players(const Players&) = delete;

    Player Create(std::string_view inPassword);
    std::optional<Player> Find(int inId);
    std::optional<Player> FindByPassword(int inId, std::string_view inPassword);
    void SetPassword(int inId, std::string_view inPassword);
    void Save(const Player& inPlayer);

    // Replies to the last requests of a player: one that is sent again is answered, and not carried out, again.
    std::optional<std::string> FindReply(int inId, std::string_view inRequest);
    void KeepReply(int inId, std::string_view inRequest, std::string_view inReply);

    // By a code and its password another device takes over a player. Each player has one, the last; times are in
    // seconds.
    struct Code {
        int player = 0;
        int64_t until = 0;
        bool isPasswordRight = false;
    };
    void KeepCode(int inId, std::string_view inCode, std::string_view inPassword, int64_t inUntil);
    std::optional<Code> FindCode(std::string_view inCode, std::string_view inPassword);
    void DeleteCode(int inId);

private:
    class Statement;
    sqlite3* m_database = nullptr;
};

}
