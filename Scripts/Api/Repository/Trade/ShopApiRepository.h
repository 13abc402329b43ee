#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ShopBuyApi;
struct ShopKindByConsumableApi;
struct ShopListApi;
struct ShopListByEventIdApi;
struct ShopOneApi;

// What is sold for the paid currency. The server is told from which screen it is asked.
class ShopApiRepository {
public:
    static Task<ShopListApi> List(CancellationToken inToken);
    static Task<ShopBuyApi> Buy(int inShopId, int inPrice, CancellationToken inToken);
    static Task<ShopOneApi> One(int inShopId, CancellationToken inToken);
    static Task<ShopKindByConsumableApi> KindByConsumable(int inConsumableId, CancellationToken inToken);
    static Task<ShopListByEventIdApi> ListByEventId(CancellationToken inToken);
};

}
