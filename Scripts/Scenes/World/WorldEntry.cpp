/*
 * Asks a server to take the player in and performs the login that follows. Request picks its route
 * by platform and hands the reply back unjudged, so the caller has to look at is_entry and call
 * LoginToGame only if it is set.
 */
#include "Scripts/Scenes/World/WorldEntry.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Platform/AbstractPlatform.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

Task<LoginWorld> WorldEntry::Request(int inWorldId, CancellationToken inToken)
{
    // Lives as long as the coroutine, so it spans the wait and ends on a return or an exception
    // alike.
    const InputLock lock;
    FormFields fields {{"world_id", std::to_string(inWorldId)},
                       {DeviceData::DEVICE_API, DeviceData::GetCurrentDevice()}};
    const std::string server = RequestManager::Instance()->WwwUrl;
    if (DeviceData::IsPlatformWebGL()) {
        fields.emplace_back(DeviceData::GAME_TYPE_API, DeviceData::GetGameType());
        // The awaited call yields no value; the reply is fetched from the plugin afterwards, so
        // these two steps must stay in this order.
        co_await WebGLPluginManager::Instance()->PostRequestAsync(server + "/login/world", fields, inToken);
        co_return WebGLPluginManager::Instance()->GetResponseData<LoginWorld>();
    }
    // This route adds two values from the saved user data, where the web route sends the game
    // type.
    fields.emplace_back("sp_id", GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_SPID));
    fields.emplace_back("passwd", GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_PASS));
    co_return co_await RequestManager::Instance()->PostRequestAsync<LoginWorld>(server + "/login/spworld", inToken,
                                                                                fields, true);
}

Task<> WorldEntry::LoginToGame(CancellationToken inToken)
{
    // A failed save ends the task normally, without an exception, so the caller can't tell it from
    // a login.
    if (!GameDataManager::Save(GameDataManager::SAVE_KEY_NAME_PLAY_TYPE, GameDataManager::SAVE_VALUE_NAME_PLAY_TYPE))
        co_return; // the player was told
    const Shared<AbstractPlatform> platform = AbstractPlatform::Create(true);
    co_await platform->InitLogin(true, inToken);
}

}
