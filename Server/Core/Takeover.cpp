#include "Server/Core/Accounts.h"
#include "Server/Rules/Profile.h"

// How a player moves to another device: the old one is given a code, the new one sends it twice, to look and to take.
namespace LocalServer {

namespace {

constexpr size_t CODE_BYTES = 4; // two characters each

enum Result { SUCCESS = 0, WRONG_PASSWORD = 1, TIME_EXPIRED = 5, SAME_PLAYER = 7 };

Result check(const std::optional<Database::Code>& inCode, int inOwnId, Seconds inNow)
{
    if (!inCode || !inCode->isPasswordRight)
        return WRONG_PASSWORD;
    if (inCode->until < inNow)
        return TIME_EXPIRED;
    return inCode->player == inOwnId ? SAME_PLAYER : SUCCESS;
}

// Some keyboards begin with a capital, and some people write codes down in capitals.
std::string typedCode(const Request& inRequest, std::string_view inField)
{
    std::string code = inRequest.Field(inField);
    std::ranges::transform(code, code.begin(), [](char c) { return char(std::tolower(uint8_t(c))); });
    return code;
}

}

JsonValue Accounts::giveCode(const Request& inRequest)
{
    const std::string code = RandomText(CODE_BYTES);
    const std::string password = RandomText(CODE_BYTES);
    m_database.KeepCode(requireSender(inRequest).Id(), code, password, m_now + DAY);
    JsonValue reply;
    reply.Set("cooperation_id", code);
    reply.Set("cooperation_passwd", password);
    reply.Set("limit_at", TimeText(m_now + DAY));
    return reply;
}

std::optional<int> Accounts::openCode(const Request& inRequest, JsonValue& outReply)
{
    const std::optional<Database::Code> code =
        m_database.FindCode(typedCode(inRequest, "cooperation_id"), typedCode(inRequest, "cooperation_passwd"));
    // A device that its castle has left knows the castle's id, but no longer its password, and may take it back.
    const std::optional<Player> sender = findSender(inRequest);
    const Result result = check(code, sender ? sender->Id() : 0, m_now);
    outReply.Set("coop_result", int(result));
    outReply.Set("is_auth", result == SUCCESS);
    return result == SUCCESS ? std::optional(code->player) : std::nullopt;
}

JsonValue Accounts::confirmCode(const Request& inRequest)
{
    JsonValue reply;
    const std::optional<int> id = openCode(inRequest, reply);
    if (!id)
        return reply;
    const auto describe = [&reply](const char* name, const char* level, std::optional<Player> player) {
        const Profile profile = player ? player->Get<Profile>() : Profile();
        reply.Set(name, profile.name);
        reply.Set(level, profile.level);
    };
    describe("src_name", "src_level", findSender(inRequest));
    describe("dst_name", "dst_level", m_database.Load(*id, m_now));
    return reply;
}

// The new device may never hear this: until it comes in with its password, the old one and the code stay good.
JsonValue Accounts::takeOver(const Request& inRequest)
{
    JsonValue reply;
    const std::optional<int> id = openCode(inRequest, reply);
    if (!id)
        return reply;
    const std::string password = NewPassword();
    m_database.OfferPassword(*id, password);
    reply.Set("sp_id", std::to_string(*id));
    reply.Set("passwd", password);
    return reply;
}

}
