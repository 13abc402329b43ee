/*
 * Replies of the furniture shop and its seasonal exchange. The index carries both lists together
 * with the furniture, items and money. A purchase in the shop returns the shop list and the money,
 * a seasonal one the exchange list and the items, so each updates just its own side.
 */
#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Trade/TradeApi.h"

namespace Morvek {

struct ControllerFurniture {
    struct RFurniture {
        int furniture_id = 0;
        int is_set = 0;

        // Any nonzero number counts as set, so 1 and 2 both give true; comparing is_set with 1
        // would miss the second.
        bool IsSet() const { return is_set != 0; }

        RECORD(RFurniture, furniture_id, is_set)
    };

    struct RShop {
        int furniture_shop_id = 0;

        RECORD(RShop, furniture_shop_id)
    };

    // The terms of the exchange come from the seasonal base row; only the id is added.
    struct RExchange : ControllerSeasonExchange::RExchangeList {
        int exchange_id = 0;

        RECORD_OF(RExchange, ControllerSeasonExchange::RExchangeList, exchange_id)
    };
};

// /furniture/index
struct FurnitureApi {
    OrderedMap<int, ControllerFurniture::RFurniture> furniture;
    OrderedMap<int, ControllerFurniture::RShop> shop;
    OrderedMap<int, ControllerFurniture::RExchange> exchange_list;
    OrderedMap<int, RItem> item;
    int money = 0;
    Maybe<RGuide> guide;

    RECORD(FurnitureApi, furniture, shop, exchange_list, item, money, guide)
};

// /furniture/buy
struct FurnitureBuyApi {
    OrderedMap<int, ControllerFurniture::RFurniture> furniture;
    OrderedMap<int, ControllerFurniture::RShop> shop;
    int money = 0;

    RECORD(FurnitureBuyApi, furniture, shop, money)
};

// /furniture/buyseason
struct FurnitureBuySeasonApi {
    OrderedMap<int, ControllerFurniture::RFurniture> furniture;
    OrderedMap<int, ControllerFurniture::RExchange> exchange_list;
    OrderedMap<int, RItem> item;

    RECORD(FurnitureBuySeasonApi, furniture, exchange_list, item)
};

// Nothing to read from this reply, yet it is declared as a record like the others.
struct FurnitureSettingApi {
    RECORD(FurnitureSettingApi)
};

}
