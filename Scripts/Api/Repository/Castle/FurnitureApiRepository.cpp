#include "Scripts/Api/Repository/Castle/FurnitureApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/Castle/FurnitureApi.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

Task<FurnitureApi> FurnitureApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<FurnitureApi>("/furniture/index", inToken);
    PlayerData::Current().money = reply.money;
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

Task<FurnitureSettingApi> FurnitureApiRepository::Setting(int inFurnitureId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<FurnitureSettingApi>("/furniture/setting", inToken,
                                                    {{"furniture_id", inFurnitureId}, {"set", SETTING_PARAM}});
    PlayerData::Current().SetFurnitureId(inFurnitureId);
    co_return reply;
}

Task<FurnitureBuyApi> FurnitureApiRepository::Buy(int inFurnitureShopId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<FurnitureBuyApi>("/furniture/buy", inToken, {{"furniture_shop_id", inFurnitureShopId}});
    PlayerData::Current().money = reply.money;
    co_return reply;
}

Task<FurnitureBuySeasonApi> FurnitureApiRepository::BuySeason(int inSeasonId, int inExchangeId,
                                                              CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<FurnitureBuySeasonApi>("/furniture/buyseason", inToken,
                                                      {{"season_id", inSeasonId}, {"exchange_id", inExchangeId}});
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

}
