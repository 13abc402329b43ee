/*
 * Posts the seasonal trade and treasure box requests and books what they change. Top and BuySeason
 * use the shared booking of means, and opening boxes sets the count of the one item named in the
 * reply. Reset and the room effect book nothing here.
 */
#include "Scripts/Api/Repository/Trade/TradeApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Trade/TradeApi.h"

namespace Morvek {

Task<TradeTopApi> TradeApiRepository::Top(CancellationToken inToken)
{
    return PostAndBook<TradeTopApi>("/trade", inToken);
}

Task<TradeBuySeasonApi> TradeApiRepository::BuySeason(int inSeasonId, int inExchangeId, int inNum,
                                                      CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<TradeBuySeasonApi>(
        "/trade/buyseason", inToken, {{"season_id", inSeasonId}, {"exchange_id", inExchangeId}, {"num", inNum}});
    BookMeans(reply);
    // The total is optional. A reply without it keeps the old count, but a total of 0 is written,
    // because the test asks for presence and not for the value.
    if (reply.receivebox_total_count)
        PlayerData::Current().ReceiveBoxCount = *reply.receivebox_total_count;
    co_return reply;
}

Task<TreasureboxResetApi> TradeApiRepository::TreasureBoxReset(int inItemId, CancellationToken inToken)
{
    return PostLocked<TreasureboxResetApi>("/trade/treasureboxreset", inToken, {{"item_id", inItemId}});
}

Task<TreasureboxOpenApi> TradeApiRepository::TreasureBoxOpen(int inRoomId, std::vector<int> inBoxIds,
                                                             CancellationToken inToken)
{
    const InputLock lock;
    // The box ids are sent as position_ids, together with the room they belong to.
    auto reply = co_await Post<TreasureboxOpenApi>("/trade/treasureboxopen", inToken,
                                                   {{"room_id", inRoomId}, {"position_ids", inBoxIds}});
    UserItemDataManager::SetItemNum(reply.open->item_id, reply.open->num);
    if (reply.receivebox_total_count)
        PlayerData::Current().ReceiveBoxCount = *reply.receivebox_total_count;
    co_return reply;
}

Task<> TradeApiRepository::TreasureBoxOpenRoom(int inRoomId, CancellationToken inToken)
{
    // No reply type is given, so the task carries no value and the caller only learns that the
    // request has ended.
    return PostLocked("/trade/room_open_effect", inToken, {{"room_id", inRoomId}});
}

}
