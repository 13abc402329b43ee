#include "Scripts/Records/Account/UserApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

// The player's own numbers and settings, and giving up the castle.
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

UserSettingApi setting(Call& ioCall)
{
    Player& player = ioCall.player;
    Profile& profile = player.Get<Profile>();
    const int clothesType = ioCall.form.Int("clothes_type");
    const OrderedMap<int, RCostume> costumes = CostumeRecords(player);
    const RCostume* const costume = costumes.Find(clothesType);
    // The one that is worn comes back with every change of the others, even if a new secretary lacks it.
    Require(clothesType == profile.clothes_type || (costume && costume->change_flg),
            "the secretary has no such outfit");
    profile.clothes_type = clothesType;
    profile.plays_secretary_music = ioCall.form.Flag("secretary_bgm_flg");
    profile.shows_first_sword = ioCall.form.Flag("visible_first_sword");
    return {SecretaryOf(player).bgm_id};
}

// What a player gives up with the castle.
UserCheckDeleteApi checkDelete(Call& ioCall)
{
    using enum UserCheckDeleteApi::DeviceType;
    Player& player = ioCall.player;
    const Profile& profile = player.Get<Profile>();
    ioCall.EncryptReply();
    return {.token = player.Get<Deletion>().token = RandomText(16),
            .user = UserCheckDeleteApi::RUser {player.Id(), profile.name, profile.level},
            .currency = {{Android, player.Get<Inventory>().paid_points}, {IOS, 0}, {Amazon, 0}}};
}

UserDeleteApi deleteCastle(Call& ioCall)
{
    const std::string token = ioCall.player.Get<Deletion>().token;
    if (token.empty() || token != ioCall.form.Text("token"))
        return {UserDeleteApi::ResultStatusType::TokenExpired};
    ioCall.player.Erase();
    return {UserDeleteApi::ResultStatusType::Success};
}

const Route ROUTES[] {
    {"/user/param", param},
    {"/user/setting", setting},
    {"/user/checkdelete", checkDelete},
    {"/user/delete", deleteCastle},
};

}

}
