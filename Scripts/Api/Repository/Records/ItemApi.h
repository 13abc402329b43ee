/*
 * Replies to the item requests. Using an item returns bare counts and a currency that may be
 * absent, while the list adds type, order and shop flag to each item.
 */
#pragma once

#include "Scripts/Api/Repository/Records/RItem.h"
#include "Scripts/Api/Repository/Records/RResource.h"
#include "Scripts/Api/Repository/Records/SupplyApi.h"

namespace Morvek {

// /item/use
struct ItemApi {
    int bill = 0;
    OrderedMap<int, RItem> item;
    Maybe<RCurrencySimple> currency;

    RECORD(ItemApi, bill, item, currency)
};

// /item/get_list
struct ItemGetListApi {
    OrderedMap<int, RSupplyItem> item;

    RECORD(ItemGetListApi, item)
};

// /item/sally_recover
struct ItemSallyRecoverApi : AbstractSupplyItemApi { };

}
