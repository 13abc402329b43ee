/*
 * Replies of the costume shop and the music exchange. The index carries both lists with the items,
 * the money and the two counts, while each purchase reply carries only the list and count of its
 * own side. ControllerCollection holds no data and serves as a scope for the row types they share.
 */
#pragma once

#include "Scripts/Records/Rows/RCostume.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

struct ControllerCollection {
    struct RCostumeShopList {
        int costume_shop_id = 0;
        std::string name;
        int price = 0;
        int item_id = 0;
        int item_num = 0;
        int order_num = 0;
        int evol_costume_flg = 0; // above 0: of an upgraded form
        bool is_sale = false;
        int sword_having_type = 0;

        RECORD(RCostumeShopList, costume_shop_id, name, price, item_id, item_num, order_num, evol_costume_flg, is_sale,
               sword_having_type)
    };

    // Unlike the costume row it has no price or item, so exchange_id is all that says what is
    // exchanged.
    struct RBgmExchangeList {
        int exchange_id = 0;
        bool is_sale = false;
        bool is_bgm_sword_having = false;

        RECORD(RBgmExchangeList, exchange_id, is_sale, is_bgm_sword_having)
    };
};

// /collection
struct CollectionApi {
    OrderedMap<int, ControllerCollection::RCostumeShopList> costume_shop_list;
    OrderedMap<int, ControllerCollection::RBgmExchangeList> bgm_exchange_list;
    OrderedMap<int, RItem> item;
    int money = 0;
    int costume_count = 0;
    int bgm_count = 0;

    RECORD(CollectionApi, costume_shop_list, bgm_exchange_list, item, money, costume_count, bgm_count)
};

// /collection/buycostume
struct CollectionBuycostumeApi {
    OrderedMap<int, ControllerCollection::RCostumeShopList> costume_shop_list;
    OrderedMap<int, RItem> item;
    int money = 0;
    int costume_count = 0;
    OrderedMap<int, RCostume> costume;

    RECORD(CollectionBuycostumeApi, costume_shop_list, item, money, costume_count, costume)
};

// /collection/buybgm
struct CollectionBuybgmApi {
    // No money comes with this reply, so the balance known before stays in use, unlike after
    // CollectionBuycostumeApi.
    OrderedMap<int, ControllerCollection::RBgmExchangeList> bgm_exchange_list;
    OrderedMap<int, RItem> item;
    int bgm_count = 0;
    // Test for 0 before storing it, or the current music would be replaced by an id that names
    // none.
    int secretary_bgm_id = 0; // 0: unchanged

    RECORD(CollectionBuybgmApi, bgm_exchange_list, item, bgm_count, secretary_bgm_id)
};

}
