#include "Server/Game.h"

#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"

// How a player moves to another device: the old one is given a code, the new one sends it twice, to look and to take.
namespace LocalServer {

namespace {

constexpr int64_t DAY = 24 * 60 * 60;
constexpr size_t CODE_BYTES = 4; // two characters each
constexpr size_t PASSWORD_BYTES = 8;

enum Result { SUCCESS = 0, WRONG_PASSWORD = 1, TIME_EXPIRED = 5, SAME_PLAYER = 7 };

std::string randomText(size_t inBytes) { return Engine::ToHex(Engine::RandomBytes(inBytes)); }
int idOf(const Request& inRequest) { return int(Engine::Strings::ToInteger(inRequest.Field("sp_id")).value_or(0)); }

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
    const auto player = m_players.FindByPassword(idOf(inRequest), inRequest.Field("passwd"));
    if (!player)
        return reply;
    const std::string code = randomText(CODE_BYTES);
    const std::string password = randomText(CODE_BYTES);
    const int64_t until = time(nullptr) + DAY;
    m_players.KeepCode(player->id, code, password, until);
    reply.Set("cooperation_id", code);
    reply.Set("cooperation_passwd", password);
    reply.Set("limit_at", TimeInJapan(until));
    return reply;
}

JsonValue Game::confirmCode(const Request& inRequest)
{
    const auto code = m_players.FindCode(inRequest.Field("cooperation_id"), inRequest.Field("cooperation_passwd"));
    const Result result = check(code, idOf(inRequest));
    JsonValue reply;
    reply.Set("coop_result", int(result));
    reply.Set("is_auth", result == SUCCESS);
    if (result != SUCCESS)
        return reply;
    const auto describe = [&reply](const char* name, const char* level, const std::optional<Player>& player) {
        const bool isNamed = player && player->state.Contains("name");
        reply.Set(name, isNamed ? player->state["name"] : JsonValue(""));
        reply.Set(level, player && player->state.Contains("level") ? player->state["level"].Int() : 1);
    };
    describe("src_name", "src_level", m_players.FindByPassword(idOf(inRequest), inRequest.Field("passwd")));
    describe("dst_name", "dst_level", m_players.Find(code->player));
    return reply;
}

// From now on the old device's password is wrong, and the code is used up.
JsonValue Game::takeOver(const Request& inRequest)
{
    const auto code = m_players.FindCode(inRequest.Field("cooperation_id"), inRequest.Field("cooperation_passwd"));
    const Result result = check(code, idOf(inRequest));
    JsonValue reply;
    reply.Set("coop_result", int(result));
    reply.Set("is_auth", result == SUCCESS);
    if (result != SUCCESS)
        return reply;
    const std::string password = randomText(PASSWORD_BYTES);
    m_players.SetPassword(code->player, password);
    m_players.DeleteCode(code->player);
    reply.Set("sp_id", std::to_string(code->player));
    reply.Set("passwd", password);
    return reply;
}

}
