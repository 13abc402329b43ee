/*
 * Sends the collection's requests and brings the player's means up to date from the replies. Index
 * and BuyBgm leave that to PostAndBook, while BuyCostume is a coroutine of its own because its
 * reply also changes the costumes.
 */
#include "Scripts/Api/Repository/Castle/CollectionApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/CollectionApi.h"

namespace Morvek {

Task<CollectionApi> CollectionApiRepository::Index(CancellationToken inToken)
{
    return PostAndBook<CollectionApi>("/collection", inToken);
}

Task<CollectionBuycostumeApi> CollectionApiRepository::BuyCostume(int inCostumeShopId, int inItemId,
                                                                  CancellationToken inToken)
{
    // Lives in the coroutine's frame, so it is held across the await and until the costume is
    // stored.
    const InputLock lock;
    auto reply = co_await Post<CollectionBuycostumeApi>("/collection/buycostume", inToken,
                                                        {{"costume_shop_id", inCostumeShopId}, {"item_id", inItemId}});
    // PostAndBook would do only this step; the costume below needs the reply as well.
    BookMeans(reply);
    PlayerData::Current().SetCostume(reply.costume);
    co_return reply;
}

Task<CollectionBuybgmApi> CollectionApiRepository::BuyBgm(int inExchangeId, CancellationToken inToken)
{
    return PostAndBook<CollectionBuybgmApi>("/collection/buybgm", inToken, {{"exchange_id", inExchangeId}});
}

}
