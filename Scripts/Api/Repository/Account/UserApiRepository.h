#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct UserCheckDeleteApi;
struct UserDeleteApi;
struct UserItemApi;
struct UserParamApi;
struct UserSettingApi;

// The player's parameters, items and settings, and the end of the account.
class UserApiRepository {
public:
    static Task<UserParamApi> Param(CancellationToken inToken);
    static Task<UserSettingApi> Setting(bool inSecretaryBgmFlg, int inClothesType, bool inVisibleFirstSword,
                                        CancellationToken inToken);
    static Task<UserCheckDeleteApi> CheckDelete(CancellationToken inToken); // gives the token for Delete
    static Task<UserDeleteApi> Delete(std::string inTokenForDelete, CancellationToken inToken);
    static Task<UserItemApi> Item(CancellationToken inToken);
};

}
