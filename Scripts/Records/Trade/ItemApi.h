/*
 * Carries the replies for using, listing and recovering with items. The sally reply takes its
 * whole shape from the supply records.
 */
#pragma once

#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Swords/SupplyApi.h"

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

// /item/recover, /item/recoversword
struct ItemRecoverApi {
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    // A list, so several item rows fit, where AbstractSupplyItemApi has room for one at most.
    std::vector<RSupplyItem> item; // what is left

    RECORD(ItemRecoverApi, sword, equip, item)
};

}
