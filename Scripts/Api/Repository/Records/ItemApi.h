#pragma once

#include "Scripts/Api/Repository/Records/RItem.h"
#include "Scripts/Api/Repository/Records/RResource.h"

namespace Morvek {

// /item/use
struct ItemApi {
    int bill = 0;
    OrderedMap<int, RItem> item;
    Maybe<RCurrencySimple> currency;

    RECORD(ItemApi, bill, item, currency)
};

}
