#include "Scripts/Api/Repository/Castle/CollectionApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/Castle/CollectionApi.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

Task<CollectionApi> CollectionApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CollectionApi>("/collection", inToken);
    PlayerData::Current().money = reply.money;
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

Task<CollectionBuycostumeApi> CollectionApiRepository::BuyCostume(int inCostumeShopId, int inItemId,
                                                                  CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CollectionBuycostumeApi>("/collection/buycostume", inToken,
                                                        {{"costume_shop_id", inCostumeShopId}, {"item_id", inItemId}});
    PlayerData::Current().money = reply.money;
    UserItemDataManager::SetItemNums(reply.item);
    PlayerData::Current().SetCostume(reply.costume);
    co_return reply;
}

Task<CollectionBuybgmApi> CollectionApiRepository::BuyBgm(int inExchangeId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CollectionBuybgmApi>("/collection/buybgm", inToken, {{"exchange_id", inExchangeId}});
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

}
