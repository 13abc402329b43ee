/*
 * Sends the requests for the room's furniture. Listing and buying go through PostAndBook, which
 * takes the player's means from the reply. Setting a piece changes no means here, but records
 * which piece was chosen.
 */
#include "Scripts/Api/Repository/Castle/FurnitureApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/FurnitureApi.h"

namespace Morvek {

Task<FurnitureApi> FurnitureApiRepository::Index(CancellationToken inToken)
{
    return PostAndBook<FurnitureApi>("/furniture/index", inToken);
}

// Waits for the reply before it changes the player's state. If the request throws, the furniture
// id known until then stays.
Task<FurnitureSettingApi> FurnitureApiRepository::Setting(int inFurnitureId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<FurnitureSettingApi>("/furniture/setting", inToken,
                                                    {{"furniture_id", inFurnitureId}, {"set", SETTING_PARAM}});
    // The id comes from the argument, not from the reply.
    PlayerData::Current().SetFurnitureId(inFurnitureId);
    co_return reply;
}

Task<FurnitureBuyApi> FurnitureApiRepository::Buy(int inFurnitureShopId, CancellationToken inToken)
{
    return PostAndBook<FurnitureBuyApi>("/furniture/buy", inToken, {{"furniture_shop_id", inFurnitureShopId}});
}

// Unlike Buy, which names the purchase by one shop id, this one needs the season and the exchange
// together.
Task<FurnitureBuySeasonApi> FurnitureApiRepository::BuySeason(int inSeasonId, int inExchangeId,
                                                              CancellationToken inToken)
{
    return PostAndBook<FurnitureBuySeasonApi>("/furniture/buyseason", inToken,
                                              {{"season_id", inSeasonId}, {"exchange_id", inExchangeId}});
}

}
