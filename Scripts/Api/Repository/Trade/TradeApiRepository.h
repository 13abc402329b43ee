#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct TradeBuySeasonApi;
struct TradeTopApi;
struct TreasureboxOpenApi;
struct TreasureboxResetApi;

// The seasonal trade, and the treasure boxes that keys open.
class TradeApiRepository {
public:
    static Task<TradeTopApi> Top(CancellationToken inToken);
    static Task<TradeBuySeasonApi> BuySeason(int inSeasonId, int inExchangeId, int inNum, CancellationToken inToken);
    static Task<TreasureboxResetApi> TreasureBoxReset(int inItemId, CancellationToken inToken);
    static Task<TreasureboxOpenApi> TreasureBoxOpen(int inRoomId, std::vector<int> inBoxIds, CancellationToken inToken);
    static Task<> TreasureBoxOpenRoom(int inRoomId, CancellationToken inToken); // its effect is being shown
};

}
