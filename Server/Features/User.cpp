/*
 * Reports the player's numbers and erases his castle in two steps. checkDelete shows what would be
 * lost and stores a fresh random token; deleteCastle erases the player if the form brings that
 * token back, and otherwise answers TokenExpired.
 */
#include "Scripts/Api/Repository/Records/UserApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

// The player's own numbers, and giving up the castle.
namespace LocalServer {

namespace {

struct Deletion {
    std::string token; // lets the castle go

    RECORD(Deletion, token)
};

UserParamApi param(Call& ioCall)
{
    UserParamApi reply;
    WriteUserParam(ioCall.player, reply);
    reply.receive_box = CountGifts(ioCall.player);
    return reply;
}

// What a player gives up with the castle.
UserCheckDeleteApi checkDelete(Call& ioCall)
{
    using enum UserCheckDeleteApi::DeviceType;
    Player& player = ioCall.player;
    const Profile& profile = player.Get<Profile>();
    ioCall.EncryptReply();
    // The token is stored and sent in one expression, so a later check replaces an earlier token.
    // All paid points are listed under Android, the other devices at 0.
    return {.token = player.Get<Deletion>().token = RandomText(16),
            .user = UserCheckDeleteApi::RUser {player.Id(), profile.name, profile.level},
            .currency = {{Android, player.Get<Inventory>().paid_points}, {IOS, 0}, {Amazon, 0}}};
}

UserDeleteApi deleteCastle(Call& ioCall)
{
    const std::string token = ioCall.player.Get<Deletion>().token;
    // An empty token means that no check went before; without this test, an empty one in the form
    // would match it.
    if (token.empty() || token != ioCall.form.Text("token"))
        return {UserDeleteApi::ResultStatusType::TokenExpired};
    ioCall.player.Erase();
    return {UserDeleteApi::ResultStatusType::Success};
}

const Route ROUTES[] {
    {"/user/param", param},
    {"/user/checkdelete", checkDelete},
    {"/user/delete", deleteCastle},
};

}

}
