/*
 * Carries the replies of the shop. Shops and their goods arrive in two separate maps, which
 * AbstractShopApi holds for the four list replies. The full list adds items, equipment and
 * currency, while the reply to a purchase builds on IUserParam instead.
 */
#pragma once

#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

struct ControllerShop {
    struct RShop {
        int shop_id = 0;
        int event_id = 0;
        std::string name;
        std::string description;
        int category = 0;
        int order_num = 0;
        // Both prices are text, so they have to be converted before anything is reckoned or
        // compared with them.
        std::string price;
        std::string sale_price;
        int discount = 0;
        int discount_num = 0;
        std::string purchase_complete_message;
        std::string end_at;
        int is_expiration = 0;
        std::string limit_description;

        // The flag comes as a number, and any value but 0 counts as true.
        bool IsExpiration() const { return is_expiration != 0; }
        // Never gives an empty text, since a marker stands in for one. To learn whether there is a
        // limit, test the field itself.
        std::string LimitDescription() const { return limit_description.empty() ? "[NO-DATA]" : limit_description; }

        RECORD(RShop, shop_id, event_id, name, description, category, order_num, price, sale_price, discount,
               discount_num, purchase_complete_message, end_at, is_expiration, limit_description)
    };

    struct RGoods {
        int shop_id = 0;
        int item_id = 0;
        int base_id = 0;
        int item_type = 0; // 5: a resource
        int item_num = 0;
        int unit = 0;
        int category = 0; // from 1

        RECORD(RGoods, shop_id, item_id, base_id, item_type, item_num, unit, category)
    };
};

struct AbstractShopApi {
    OrderedMap<int, ControllerShop::RShop> shop;
    // One key leads to a whole list of goods, and each row repeats its shop_id.
    OrderedMap<int, std::vector<ControllerShop::RGoods>> goods;

    RECORD(AbstractShopApi, shop, goods)
};

struct ShopListApi : AbstractShopApi {
    OrderedMap<int, RItem> item;
    OrderedMap<int, RConsumableEquipment> equipment;
    Maybe<RCurrency> currency;

    RECORD_OF(ShopListApi, AbstractShopApi, item, equipment, currency)
};

struct ShopOneApi : AbstractShopApi { };

struct ShopKindByConsumableApi : AbstractShopApi { };

struct ShopListByEventIdApi : AbstractShopApi { };

// /shop/buy
struct ShopBuyApi : IUserParam {
    Maybe<RCurrency> currency;
    int buy_status = 0;

    RECORD_OF(ShopBuyApi, IUserParam, currency, buy_status)
};

}
