/*
 * Keeps accounts, recent replies and takeover codes in one SQLite file, which the constructor
 * opens and gives its tables. Each method builds a Statement, which prepares the text and binds
 * the values, and nothing runs until Next is called. Passwords are stored as salted digests and
 * checked by computing the digest again. A failing call to SQLite becomes an exception with the
 * database's own message.
 */
#include "Server/Players.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"

#include <sqlite3.h>

namespace LocalServer {

namespace {

constexpr int KEPT_REPLIES = 16;
// Not stored beside the digests: with another number here no password kept so far would match.
constexpr int ITERATIONS = 10000;
constexpr size_t SALT_BYTES = 16;

// The salt goes in as its hexadecimal text, 32 characters for 16 bytes, and not as the bytes
// behind it.
std::string digestOf(std::string_view inPassword, const std::string& inSalt)
{
    return Engine::ToHex(Engine::Pbkdf::Second(inPassword, Engine::AsBytes(inSalt), ITERATIONS, 20));
}

}

std::string RandomText(size_t inBytes) { return Engine::ToHex(Engine::RandomBytes(inBytes)); }

// One question to the database. Values are bound, never written into it.
class Players::Statement {
public:
    template<class... Values>
    Statement(sqlite3* inDatabase, const char* inText, const Values&... inValues) : m_database(inDatabase)
    {
        check(sqlite3_prepare_v2(inDatabase, inText, -1, &m_statement, nullptr));
        // SQLite counts placeholders from 1, but the columns that Text reads from 0.
        int position = 0;
        (bind(++position, inValues), ...);
    }
    ~Statement() { sqlite3_finalize(m_statement); }
    // Two copies would finalize the same statement twice.
    Statement(const Statement&) = delete;

    // True while there is a row to read. An INSERT, UPDATE or DELETE does its whole work in the
    // first call and returns false.
    bool Next()
    {
        const int result = sqlite3_step(m_statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            check(result);
        return result == SQLITE_ROW;
    }
    std::string Text(int inColumn) const
    {
        // The text belongs to SQLite and lasts only until the next step, so it is copied. Its
        // length is asked for afterwards, when the value is surely in text form; NULL becomes an
        // empty text.
        const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(m_statement, inColumn));
        return text ? std::string(text, size_t(sqlite3_column_bytes(m_statement, inColumn))) : std::string();
    }

private:
    void bind(int inPosition, int inValue) { check(sqlite3_bind_int(m_statement, inPosition, inValue)); }
    void bind(int inPosition, std::string_view inValue)
    {
        // SQLITE_TRANSIENT lets SQLite make its own copy, so the caller's text needn't outlive the
        // binding.
        check(sqlite3_bind_text(m_statement, inPosition, inValue.data(), int(inValue.size()), SQLITE_TRANSIENT));
    }
    void check(int inResult) const
    {
        if (inResult != SQLITE_OK)
            throw std::runtime_error(sqlite3_errmsg(m_database));
    }

    sqlite3* m_database;
    sqlite3_stmt* m_statement = nullptr;
};

Players::Players(const std::filesystem::path& inFile)
{
    if (sqlite3_open(inFile.c_str(), &m_database) != SQLITE_OK)
        throw std::runtime_error(Format("{}: {}", inFile.native(), sqlite3_errmsg(m_database)));
    // Milliseconds to wait for another connection's lock before a call fails as busy.
    sqlite3_busy_timeout(m_database, 5000); // two games at once share it
    // Runs at each start: tables that exist stay as they are, with their rows.
    for (const char* text : {"PRAGMA journal_mode = WAL",
                             "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, salt TEXT NOT NULL, "
                             "password TEXT NOT NULL, cookie TEXT NOT NULL, state TEXT NOT NULL)",
                             "CREATE TABLE IF NOT EXISTS replies (number INTEGER PRIMARY KEY, player INTEGER NOT NULL, "
                             "request TEXT NOT NULL, reply TEXT NOT NULL)",
                             "CREATE TABLE IF NOT EXISTS codes (player INTEGER PRIMARY KEY, code TEXT NOT NULL, "
                             "password TEXT NOT NULL, until TEXT NOT NULL)"})
        Statement(m_database, text).Next();
}

// SQLite refuses to close while statements are open; here each one ends within the method that
// made it.
Players::~Players() { sqlite3_close(m_database); }

Player Players::Create(std::string_view inPassword)
{
    const std::string salt = RandomText(SALT_BYTES);
    Statement(m_database, "INSERT INTO players (salt, password, cookie, state) VALUES (?, ?, '', '{}')",
              std::string_view(salt), std::string_view(digestOf(inPassword, salt)))
        .Next();
    // Counted per connection, so a row that another program inserts meanwhile can't be mistaken
    // for this one.
    return {.id = int(sqlite3_last_insert_rowid(m_database))};
}

std::optional<Player> Players::Find(int inId)
{
    Statement found(m_database, "SELECT cookie, state FROM players WHERE id = ?", inId);
    if (!found.Next())
        return {};
    return Player {inId, found.Text(0), JsonValue::Parse(found.Text(1))};
}

// An unknown id and a wrong password give the same empty result. The salt is read from the row
// first, since the digest can't be repeated without it.
std::optional<Player> Players::FindByPassword(int inId, std::string_view inPassword)
{
    Statement found(m_database, "SELECT salt, password FROM players WHERE id = ?", inId);
    if (!found.Next() || digestOf(inPassword, found.Text(0)) != found.Text(1))
        return {};
    return Find(inId);
}

// A new salt each time, so even the same password gets another digest. An unknown id changes no
// row and raises no error.
void Players::SetPassword(int inId, std::string_view inPassword)
{
    const std::string salt = RandomText(SALT_BYTES);
    Statement(m_database, "UPDATE players SET salt = ?, password = ? WHERE id = ?", std::string_view(salt),
              std::string_view(digestOf(inPassword, salt)), inId)
        .Next();
}

// Updates an existing row only, so the player must come from Create or Find. The password is left
// alone.
void Players::Save(const Player& inPlayer)
{
    Statement(m_database, "UPDATE players SET cookie = ?, state = ? WHERE id = ?", std::string_view(inPlayer.cookie),
              std::string_view(inPlayer.state.Write()), inPlayer.id)
        .Next();
}

std::optional<std::string> Players::FindReply(int inId, std::string_view inRequest)
{
    Statement found(m_database, "SELECT reply FROM replies WHERE player = ? AND request = ?", inId, inRequest);
    return found.Next() ? std::optional(found.Text(0)) : std::nullopt;
}

void Players::KeepReply(int inId, std::string_view inRequest, std::string_view inReply)
{
    Statement(m_database, "INSERT INTO replies (player, request, reply) VALUES (?, ?, ?)", inId, inRequest, inReply)
        .Next();
    // The new reply is already in and counts among the 16: the 17th of a player pushes out the one
    // with his lowest number. Other players' replies are untouched.
    Statement(m_database,
              "DELETE FROM replies WHERE player = ? AND number NOT IN "
              "(SELECT number FROM replies WHERE player = ? ORDER BY number DESC LIMIT ?)",
              inId, inId, KEPT_REPLIES)
        .Next();
}

// The player is the table's key, so a new code replaces his former one. The code itself serves as
// salt, which lets FindCode repeat the digest without a column for it.
void Players::KeepCode(int inId, std::string_view inCode, std::string_view inPassword, int64_t inUntil)
{
    Statement(m_database, "INSERT OR REPLACE INTO codes (player, code, password, until) VALUES (?, ?, ?, ?)", inId,
              inCode, std::string_view(digestOf(inPassword, std::string(inCode))),
              std::string_view(std::to_string(inUntil)))
        .Next();
}

// A code is returned even when the password is wrong or its time is over: the caller must look at
// isPasswordRight and compare "until" with the clock.
std::optional<Players::Code> Players::FindCode(std::string_view inCode, std::string_view inPassword)
{
    Statement found(m_database, "SELECT player, password, until FROM codes WHERE code = ?", inCode);
    if (!found.Next())
        return {};
    return Code {std::stoi(found.Text(0)), std::stoll(found.Text(2)),
                 found.Text(1) == digestOf(inPassword, std::string(inCode))};
}

void Players::DeleteCode(int inId) { Statement(m_database, "DELETE FROM codes WHERE player = ?", inId).Next(); }

}
