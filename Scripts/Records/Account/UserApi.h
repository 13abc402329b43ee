/*
 * Account replies carry the player's parameters, settings, held items and the stages of a
 * deletion. Deletion takes two requests in order: the check names the user and the points per
 * store, then the deletion answers with a status.
 */
#pragma once

#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

// /user/param
struct UserParamApi : IUserParam {
    int receive_box = 0;

    RECORD_OF(UserParamApi, IUserParam, receive_box)
};

// /user/setting
struct UserSettingApi {
    int secretary_bgm_id = 0;

    RECORD(UserSettingApi, secretary_bgm_id)
};

// /user/item
struct UserItemApi {
    int bill = 0;
    OrderedMap<int, RItem> item;
    OrderedMap<int, RConsumableEquipment> equipment;
    Maybe<RCurrencySimple> currency;

    RECORD(UserItemApi, bill, item, equipment, currency)
};

// /user/checkdelete
struct UserCheckDeleteApi {
    // Starts at 2, so a device left at its default of 0 matches no store.
    enum class DeviceType { Android = 2, IOS = 3, Amazon = 4 };

    struct RUser {
        int id = 0;
        std::string name;
        int level = 0;

        RECORD(RUser, id, name, level)
    };

    // Hides the namespace's RCurrency inside this reply.
    struct RCurrency {
        DeviceType device {};
        int point = 0;

        RECORD(RCurrency, device, point)
    };

    std::string token; // sent back with /user/delete
    Maybe<RUser> user;
    // With Android 10 followed by Android 5, the value for Android is 10, so a search must stop at
    // the first match.
    std::vector<RCurrency> currency; // the first entry of a store counts

    RECORD(UserCheckDeleteApi, token, user, currency)
};

// /user/delete
struct UserDeleteApi {
    // TokenExpired is 2 and Failure 3. The default 0 is none of them, which keeps an unfilled
    // reply from passing as a success.
    enum class ResultStatusType { Success = 1, TokenExpired, Failure };

    ResultStatusType result_status {};

    RECORD(UserDeleteApi, result_status)
};

// /reserve/generate_token
struct ReserveGenerateTokenApi {
    std::string token;

    RECORD(ReserveGenerateTokenApi, token)
};

}
