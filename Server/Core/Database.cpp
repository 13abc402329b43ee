/*
 * Keeps accounts, sessions, players' records, transfer codes and claims in one SQLite database.
 * The methods run their SQL through Statement, which binds values on construction and does its
 * work in Next. They open no transaction themselves: a caller whose calls must hold together puts
 * a Transaction around them and ends it with Commit. OpenSession empties a player's tokens and
 * replies, NewToken and KeepReply add to them up to a limit, and IsTokenRecent and FindReply look
 * them up.
 */
#include "Server/Core/Database.h"

#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"

#include <sqlite3.h>

namespace LocalServer {

namespace {

// A retry repeats an old token, and polls overtake requests. As many replies are kept, so that a request whose token
// still counts is never carried out twice.
constexpr int RECENT_TOKENS = 32;
// Neither this nor the length in digestOf is stored with a password, so changing either makes the
// stored digests stop matching.
constexpr int ITERATIONS = 10000;
constexpr size_t SECRET_BYTES = 16;

// Run in this order at each start, so each line must do no harm when repeated. IF NOT EXISTS
// leaves an existing table as it is: a column added here doesn't reach databases that already have
// the table.
constexpr const char* SET_UP[] {
    "PRAGMA journal_mode = WAL",
    "PRAGMA synchronous = NORMAL", // a killed server loses nothing; only a power cut may take the last requests back
    "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, salt TEXT NOT NULL, password TEXT NOT NULL, "
    "cookie TEXT NOT NULL, state TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS records (player INTEGER NOT NULL, name TEXT NOT NULL, json TEXT NOT NULL, "
    "PRIMARY KEY (player, name))",
    "DROP TABLE IF EXISTS tokens", // of earlier versions, which kept no times
    "CREATE TABLE IF NOT EXISTS session_tokens (number INTEGER PRIMARY KEY, player INTEGER NOT NULL, "
    "token TEXT NOT NULL, given_at INTEGER NOT NULL)",
    "CREATE TABLE IF NOT EXISTS replies (number INTEGER PRIMARY KEY, player INTEGER NOT NULL, request TEXT NOT NULL, "
    "reply TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS codes (player INTEGER PRIMARY KEY, code TEXT NOT NULL, password TEXT NOT NULL, "
    "until TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS offered_passwords (player INTEGER NOT NULL, salt TEXT NOT NULL, "
    "password TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS claims (key TEXT PRIMARY KEY, player INTEGER NOT NULL)",
};

std::string digestOf(std::string_view inPassword, const std::string& inSalt)
{
    return ToHex(Pbkdf::Second(inPassword, AsBytes(inSalt), ITERATIONS, 20));
}

}

// One question to the database. Values are bound, never written into it.
class Database::Statement {
public:
    // The fold runs from left to right and SQLite counts parameters from 1: the first value goes
    // to ?1, the second to ?2. Nothing is carried out before Next.
    template<class... Values>
    Statement(sqlite3* inDatabase, const char* inText, const Values&... inValues) : m_database(inDatabase)
    {
        check(sqlite3_prepare_v2(inDatabase, inText, -1, &m_statement, nullptr));
        int position = 0;
        (bind(++position, inValues), ...);
    }
    ~Statement() { sqlite3_finalize(m_statement); }
    Statement(const Statement&) = delete;

    bool Next()
    {
        const int result = sqlite3_step(m_statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            check(result);
        return result == SQLITE_ROW;
    }
    // Columns count from 0, parameters from 1. SQLite turns numbers into text here, which is why
    // callers parse ids with std::stoi; NULL becomes an empty string.
    std::string Text(int inColumn) const
    {
        const auto* const text = reinterpret_cast<const char*>(sqlite3_column_text(m_statement, inColumn));
        return text ? std::string(text, size_t(sqlite3_column_bytes(m_statement, inColumn))) : std::string();
    }

private:
    void bind(int inPosition, int64_t inValue) { check(sqlite3_bind_int64(m_statement, inPosition, inValue)); }
    // An empty view may hold a null pointer, which SQLite would bind as NULL, and the NOT NULL
    // columns refuse that. SQLITE_TRANSIENT makes SQLite copy the text at once, so it needn't
    // outlive the constructor.
    void bind(int inPosition, std::string_view inValue)
    {
        check(sqlite3_bind_text(m_statement, inPosition, inValue.empty() ? "" : inValue.data(), int(inValue.size()),
                                SQLITE_TRANSIENT));
    }
    void check(int inResult) const
    {
        if (inResult != SQLITE_OK)
            throw std::runtime_error(sqlite3_errmsg(m_database));
    }

    sqlite3* m_database;
    sqlite3_stmt* m_statement = nullptr;
};

Database::Database(const std::filesystem::path& inFile)
{
    if (sqlite3_open(inFile.c_str(), &m_database) != SQLITE_OK)
        throw std::runtime_error(Format("{}: {}", inFile.native(), sqlite3_errmsg(m_database)));
    sqlite3_busy_timeout(m_database, 5000); // two games at once share it
    for (const char* text : SET_UP)
        Statement(m_database, text).Next();
}

Database::~Database() { sqlite3_close(m_database); }

// IMMEDIATE takes the write lock at the start, so nothing that is read inside can be changed by
// another connection before it is written. SQLite doesn't nest BEGIN: a second Transaction inside
// the first throws.
Database::Transaction::Transaction(Database& ioDatabase) : m_database(ioDatabase.m_database)
{
    Statement(m_database, "BEGIN IMMEDIATE").Next();
}

Database::Transaction::~Transaction()
{
    // Autocommit is off only inside a transaction, so nothing happens after a Commit. Statement
    // would throw on an error, perhaps while another exception unwinds; sqlite3_exec only returns
    // it.
    if (!sqlite3_get_autocommit(m_database))
        sqlite3_exec(m_database, "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::Transaction::Commit() { Statement(m_database, "COMMIT").Next(); }

// The empty cookie means logged out, and '{}' is a state that TakeOldPlayers passes over. Ids
// start at 1, which leaves 0 free to mean nobody.
int Database::CreateAccount(std::string_view inPassword)
{
    const std::string salt = RandomText(SECRET_BYTES);
    Statement(m_database, "INSERT INTO players (salt, password, cookie, state) VALUES (?, ?, '', '{}')", salt,
              digestOf(inPassword, salt))
        .Next();
    return int(sqlite3_last_insert_rowid(m_database));
}

bool Database::IsPasswordRight(int inId, std::string_view inPassword)
{
    Statement found(m_database, "SELECT salt, password FROM players WHERE id = ?", inId);
    return found.Next() && digestOf(inPassword, found.Text(0)) == found.Text(1);
}

void Database::OfferPassword(int inId, std::string_view inPassword)
{
    const std::string salt = RandomText(SECRET_BYTES);
    Statement(m_database, "INSERT INTO offered_passwords (player, salt, password) VALUES (?, ?, ?)", inId, salt,
              digestOf(inPassword, salt))
        .Next();
}

bool Database::AcceptOffered(int inId, std::string_view inPassword)
{
    Statement offered(m_database, "SELECT salt, password FROM offered_passwords WHERE player = ?", inId);
    while (offered.Next()) {
        const std::string salt = offered.Text(0), password = offered.Text(1);
        if (digestOf(inPassword, salt) != password)
            continue;
        // Salt and digest move over as they are, so IsPasswordRight takes the same password from
        // now on. The rows under the open query may be deleted, because the loop ends here.
        Statement(m_database, "UPDATE players SET salt = ?, password = ?, cookie = '' WHERE id = ?", salt, password,
                  inId)
            .Next();
        Statement(m_database, "DELETE FROM offered_passwords WHERE player = ?", inId).Next();
        Statement(m_database, "DELETE FROM codes WHERE player = ?", inId).Next();
        return true;
    }
    return false;
}

std::string Database::OpenSession(int inId)
{
    const std::string cookie = RandomText(SECRET_BYTES);
    Statement(m_database, "UPDATE players SET cookie = ? WHERE id = ?", cookie, inId).Next();
    // A limit of 0 keeps nothing: tokens and replies of the session before don't count in the new
    // one.
    keepLast("session_tokens", inId, 0);
    keepLast("replies", inId, 0);
    return cookie;
}

bool Database::IsCookieRight(int inId, std::string_view inCookie)
{
    // Without the first test an empty cookie would match an account that is logged out.
    return !inCookie.empty()
        && Statement(m_database, "SELECT 1 FROM players WHERE id = ? AND cookie = ?", inId, inCookie).Next();
}

std::string Database::NewToken(int inId, Seconds inNow)
{
    const std::string token = RandomText(SECRET_BYTES);
    Statement(m_database, "INSERT INTO session_tokens (player, token, given_at) VALUES (?, ?, ?)", inId, token, inNow)
        .Next();
    keepLast("session_tokens", inId, RECENT_TOKENS);
    return token;
}

bool Database::IsTokenRecent(int inId, std::string_view inToken, Seconds inNow)
{
    return Statement(m_database, "SELECT 1 FROM session_tokens WHERE player = ? AND token = ? AND given_at >= ?", inId,
                     inToken, inNow - LONGEST_SILENCE)
        .Next();
}

std::optional<std::string> Database::FindReply(int inId, std::string_view inRequest)
{
    Statement found(m_database, "SELECT reply FROM replies WHERE player = ? AND request = ?", inId, inRequest);
    return found.Next() ? std::optional(found.Text(0)) : std::nullopt;
}

void Database::KeepReply(int inId, std::string_view inRequest, std::string_view inReply)
{
    Statement(m_database, "INSERT INTO replies (player, request, reply) VALUES (?, ?, ?)", inId, inRequest, inReply)
        .Next();
    keepLast("replies", inId, RECENT_TOKENS);
}

// Keeps the player's newest rows: of the numbers 3, 5, 9 and 10, a count of 2 leaves 9 and 10.
// SQLite numbers a new row one above the table's highest, so higher means later. A table name
// can't be bound, so it is written into the text, and callers pass literals.
void Database::keepLast(const char* inTable, int inId, int inCount)
{
    const std::string text = Format("DELETE FROM {0} WHERE player = ?1 AND number NOT IN "
                                    "(SELECT number FROM {0} WHERE player = ?1 ORDER BY number DESC LIMIT ?2)",
                                    inTable);
    Statement(m_database, text.c_str(), inId, inCount).Next();
}

Player Database::Load(int inId, Seconds inNow)
{
    Player::Texts texts;
    Statement found(m_database, "SELECT name, json FROM records WHERE player = ?", inId);
    while (found.Next())
        texts.emplace(found.Text(0), found.Text(1));
    return Player(inId, inNow, std::move(texts));
}

bool Database::Save(const Player& inPlayer)
{
    if (inPlayer.IsErased()) {
        // The account's number stays, or it would be given out again; and claims, or a receipt would count twice.
        for (const char* table : {"records", "session_tokens", "replies", "codes", "offered_passwords"})
            Statement(m_database, Format("DELETE FROM {} WHERE player = ?", table).c_str(), inPlayer.Id()).Next();
        return true;
    }
    const Player::Texts changes = inPlayer.Changes();
    for (const auto& [name, json] : changes)
        Statement(m_database, "INSERT OR REPLACE INTO records VALUES (?, ?, ?)", inPlayer.Id(), name, json).Next();
    return !changes.empty();
}

std::vector<std::pair<int, std::string>> Database::TakeOldPlayers()
{
    std::vector<std::pair<int, std::string>> players;
    Statement found(m_database, "SELECT id, state FROM players WHERE state NOT IN ('{}', 'null')");
    while (found.Next())
        players.emplace_back(std::stoi(found.Text(0)), found.Text(1));
    // Comes after the reading, or there would be nothing left to find. If the caller's transaction
    // is rolled back, the old states are there again.
    Statement(m_database, "UPDATE players SET state = '{}'").Next();
    return players;
}

// The code is also the salt of its password. The player is the table's key, so REPLACE drops the
// player's older code.
void Database::KeepCode(int inId, std::string_view inCode, std::string_view inPassword, Seconds inUntil)
{
    Statement(m_database, "INSERT OR REPLACE INTO codes (player, code, password, until) VALUES (?, ?, ?, ?)", inId,
              inCode, digestOf(inPassword, std::string(inCode)), std::to_string(inUntil))
        .Next();
    Statement(m_database, "DELETE FROM offered_passwords WHERE player = ?", inId).Next();
}

// Only an unknown code gives nothing. A wrong password or a time gone by still gives a Code, and
// the caller has to look at isPasswordRight and until.
std::optional<Database::Code> Database::FindCode(std::string_view inCode, std::string_view inPassword)
{
    Statement found(m_database, "SELECT player, password, until FROM codes WHERE code = ?", inCode);
    if (!found.Next())
        return {};
    return Code {std::stoi(found.Text(0)), std::stoll(found.Text(2)),
                 found.Text(1) == digestOf(inPassword, std::string(inCode))};
}

// When player 7 is the first to claim a key, the answer is 0; after that it is 7, for player 9 and
// for player 7 too, and nothing is written. Lookup and insertion belong in one transaction.
int Database::Claim(int inId, std::string_view inKey)
{
    Statement found(m_database, "SELECT player FROM claims WHERE key = ?", inKey);
    if (found.Next())
        return std::stoi(found.Text(0));
    Statement(m_database, "INSERT INTO claims VALUES (?, ?)", inKey, inId).Next();
    return 0;
}

}
