/*
 * Reads and changes the player's account through plain Post calls, which take no InputLock, so a
 * screen that needs touches blocked must see to it itself. Param and Item also book what they
 * receive, while Setting, CheckDelete and Delete only return their replies.
 */
#include "Scripts/Api/Repository/Account/UserApiRepository.h"

#include "Scripts/Api/EncryptedReply.h"
#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/UserApi.h"

namespace Morvek {

Task<UserParamApi> UserApiRepository::Param(CancellationToken inToken)
{
    auto reply = co_await Post<UserParamApi>("/user/param", inToken);
    // Item counts and the other parameters are kept in two places, so one reply feeds both before
    // the caller sees it.
    UserItemDataManager::SetItemNums(reply.item);
    PlayerData::Current().UpdateUserParam(reply);
    co_return reply;
}

Task<UserSettingApi> UserApiRepository::Setting(bool inSecretaryBgmFlg, int inClothesType, bool inVisibleFirstSword,
                                                CancellationToken inToken)
{
    return Post<UserSettingApi>("/user/setting", inToken,
                                {{"secretary_bgm_flg", inSecretaryBgmFlg},
                                 {"clothes_type", inClothesType},
                                 {"visible_first_sword", inVisibleFirstSword}});
}

Task<UserCheckDeleteApi> UserApiRepository::CheckDelete(CancellationToken inToken)
{
    // The reply is fetched untyped because its content lies encrypted in "iv" and "data"; the
    // record can be read only from the decrypted text.
    const JsonValue reply = co_await RequestManager::Instance()->PostRequestAsync("/user/checkdelete", inToken);
    co_return Json::Read<UserCheckDeleteApi>(EncryptedReply::DecryptBattleJson(reply));
}

Task<UserDeleteApi> UserApiRepository::Delete(std::string inTokenForDelete, CancellationToken inToken)
{
    return Post<UserDeleteApi>("/user/delete", inToken, {{"token", std::move(inTokenForDelete)}});
}

Task<UserItemApi> UserApiRepository::Item(CancellationToken inToken)
{
    return PostAndBook<UserItemApi>("/user/item", inToken);
}

}
