/*
 * Posts the shop requests and, after a purchase, updates item counts, user parameters and currency
 * from the reply. Each request except List also sends the name of the current scene. List has its
 * reply booked by PostAndBook, while the three lookups just return theirs.
 */
#include "Scripts/Api/Repository/Trade/ShopApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// The enumerator's name itself goes to the server, so renaming a scene in the enum changes the
// request.
std::string getCurrentSceneName()
{
    return std::string(EnumName(MorvekSceneManager::Instance()->CurrentMorvekScene()));
}

}

Task<ShopListApi> ShopApiRepository::List(CancellationToken inToken)
{
    return PostAndBook<ShopListApi>("/shop/list", inToken);
}

Task<ShopBuyApi> ShopApiRepository::Buy(int inShopId, int inPrice, CancellationToken inToken)
{
    // Held until the coroutine ends, so input stays locked through the three updates below and not
    // just during the request.
    const InputLock lock;
    auto reply = co_await Post<ShopBuyApi>(
        "/shop/buy", inToken, {{"shop_id", inShopId}, {"scene", getCurrentSceneName()}, {"payment", inPrice}});
    UserItemDataManager::SetItemNums(reply.item);
    PlayerData::Current().UpdateUserParam(reply);
    PlayerData::Current().UpdatePurchase(*reply.currency);
    co_return reply;
}

Task<ShopOneApi> ShopApiRepository::One(int inShopId, CancellationToken inToken)
{
    return PostLocked<ShopOneApi>("/shop/one", inToken, {{"shop_id", inShopId}, {"scene", getCurrentSceneName()}});
}

Task<ShopKindByConsumableApi> ShopApiRepository::KindByConsumable(int inConsumableId, CancellationToken inToken)
{
    return PostLocked<ShopKindByConsumableApi>("/shop/kindbyconsumable", inToken,
                                               {{"consumable_id", inConsumableId}, {"scene", getCurrentSceneName()}});
}

Task<ShopListByEventIdApi> ShopApiRepository::ListByEventId(CancellationToken inToken)
{
    // The event is not a parameter: the request uses whatever EventId the player's data holds at
    // the moment of the call.
    return PostLocked<ShopListByEventIdApi>(
        "/shop/listbyeventid", inToken,
        {{"event_id", PlayerData::Current().EventId}, {"scene", getCurrentSceneName()}});
}

}
