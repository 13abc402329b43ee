#pragma once

#include "Server/Core/Player.h"

struct sqlite3;

namespace LocalServer {

// Everybody's account and progress: what is answered survives a restart.
class Database {
public:
    explicit Database(const std::filesystem::path& inFile); // or ":memory:"
    ~Database();
    Database(const Database&) = delete;

    // All that is written while it lives is kept together by Commit, or not at all.
    class Transaction {
    public:
        explicit Transaction(Database& ioDatabase);
        ~Transaction();
        Transaction(const Transaction&) = delete;
        void Commit();

    private:
        sqlite3* m_database;
    };

    // ---- Accounts. The id of an account is that of its player.
    int CreateAccount(std::string_view inPassword);
    bool IsPasswordRight(int inId, std::string_view inPassword);
    // Offers a password to another device. The first one used replaces the old password: it logs the old device out and
    // spends the player's transfer code.
    void OfferPassword(int inId, std::string_view inPassword);
    bool AcceptOffered(int inId, std::string_view inPassword);

    // ---- Sessions: the cookie of the last login, and the tokens of the last replies. Whoever asks for nothing for
    // longer than that has to log in again, which is how a game that is never closed learns of new days and events.
    static constexpr Seconds LONGEST_SILENCE = 4 * HOUR;
    std::string OpenSession(int inId); // ends the one before; the new cookie
    bool IsCookieRight(int inId, std::string_view inCookie);
    std::string NewToken(int inId, Seconds inNow);
    bool IsTokenRecent(int inId, std::string_view inToken, Seconds inNow);
    // Replies to the last requests that changed something: one that is sent again is not carried out again.
    std::optional<std::string> FindReply(int inId, std::string_view inRequest);
    void KeepReply(int inId, std::string_view inRequest, std::string_view inReply);

    // ---- Players.
    Player Load(int inId, Seconds inNow);
    bool Save(const Player& inPlayer); // whether anything had changed
    // The first servers kept a player as one text. Each is handed out once.
    std::vector<std::pair<int, std::string>> TakeOldPlayers();

    // ---- By a code and its password another device takes over a player. Each player has one, the last: a new one also
    // ends the passwords that were offered for those before it.
    struct Code {
        int player = 0;
        Seconds until = 0;
        bool isPasswordRight = false;
    };
    void KeepCode(int inId, std::string_view inCode, std::string_view inPassword, Seconds inUntil);
    std::optional<Code> FindCode(std::string_view inCode, std::string_view inPassword);

    // ---- What may happen once among all players, such as the crediting of a receipt. Who has claimed it
    // before, or 0.
    int Claim(int inId, std::string_view inKey);

private:
    class Statement;
    void keepLast(const char* inTable, int inId, int inCount);

    sqlite3* m_database = nullptr;
};

}
