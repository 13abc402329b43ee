/*
 * Moves a player to another device with a code and a password that last a day. giveCode makes the
 * pair for the sender and stores it. Both later requests go through openCode, which checks the
 * pair and writes the outcome into the reply; confirmCode then only describes the two players,
 * while takeOver changes the password and deletes the code.
 */
#include "Server/Game.h"

// How a player moves to another device: the old one is given a code, the new one sends it twice, to look and to take.
namespace LocalServer {

namespace {

constexpr int64_t DAY = 24 * 60 * 60;
constexpr size_t CODE_BYTES = 4; // two characters each
constexpr size_t PASSWORD_BYTES = 8;

enum Result { SUCCESS = 0, WRONG_PASSWORD = 1, TIME_EXPIRED = 5, SAME_PLAYER = 7 };

// The order decides what is told: that a code has run out is said only to a sender who knows its
// password.
Result check(const std::optional<Players::Code>& inCode, int inOwnId)
{
    if (!inCode || !inCode->isPasswordRight)
        return WRONG_PASSWORD;
    if (inCode->until < time(nullptr))
        return TIME_EXPIRED;
    return inCode->player == inOwnId ? SAME_PLAYER : SUCCESS;
}

}

JsonValue Game::giveCode(const Request& inRequest)
{
    JsonValue reply;
    const auto player = senderOf(inRequest);
    if (!player)
        return reply;
    const std::string code = RandomText(CODE_BYTES);
    const std::string password = RandomText(CODE_BYTES);
    const int64_t until = time(nullptr) + DAY;
    // The limit is stored as plain seconds, which check compares with the clock; the reply gets it
    // as text in Japan's time.
    m_players.KeepCode(player->id, code, password, until);
    reply.Set("cooperation_id", code);
    reply.Set("cooperation_passwd", password);
    reply.Set("limit_at", TimeInJapan(until));
    return reply;
}

std::optional<int> Game::openCode(const Request& inRequest, JsonValue& outReply)
{
    const auto code = m_players.FindCode(inRequest.Field("cooperation_id"), inRequest.Field("cooperation_passwd"));
    // The sender's own id serves only to recognise players who enter their own code.
    const Result result = check(code, NumberIn(inRequest.Field("sp_id")));
    // Both fields are set on failure too, so the callers can return the reply as it is.
    outReply.Set("coop_result", int(result));
    outReply.Set("is_auth", result == SUCCESS);
    // The code can be read here, since check gives SUCCESS only when there is one.
    return result == SUCCESS ? std::optional(code->player) : std::nullopt;
}

JsonValue Game::confirmCode(const Request& inRequest)
{
    JsonValue reply;
    const std::optional<int> player = openCode(inRequest, reply);
    if (!player)
        return reply;
    // A player who is not found is still described, with level 1.
    const auto describe = [&reply](const char* name, const char* level, const std::optional<Player>& one) {
        const JsonValue state = one ? one->state : JsonValue();
        reply.Set(name, state["name"].Text());
        reply.Set(level, state["level"].Int(1));
    };
    describe("src_name", "src_level", senderOf(inRequest));
    describe("dst_name", "dst_level", m_players.Find(*player));
    return reply;
}

// From now on the old device's password is wrong, and the code is used up.
JsonValue Game::takeOver(const Request& inRequest)
{
    JsonValue reply;
    const std::optional<int> player = openCode(inRequest, reply);
    if (!player)
        return reply;
    const std::string password = RandomText(PASSWORD_BYTES);
    m_players.SetPassword(*player, password);
    m_players.DeleteCode(*player);
    reply.Set("sp_id", std::to_string(*player));
    reply.Set("passwd", password);
    return reply;
}

}
