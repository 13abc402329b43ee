/*
 * Carries the replies of the exchange: its index with two lists of the same shape, and the result
 * of a purchase. Both replies bring a table of requirement items, keyed by text and not by number.
 */
#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

// The outer keys of RSealExchangeData::list, so list entry 3 holds the furniture.
struct ExchangeApiConstants {
    static constexpr int GROUP_ID_SWORD = 1;
    static constexpr int GROUP_ID_USEFUL_TOOL = 2;
    static constexpr int GROUP_ID_FURNITURE = 3;
};

struct ControllerExchange {
    // One offer. The item_ fields tell what is handed out and the requirement_item_ fields what it
    // costs, each as type, id and amount.
    struct RExchangeItemInfo {
        int contents_id = 0;
        std::string name;
        std::string description;
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;
        int requirement_item_type = 0;
        int requirement_item_id = 0;
        int requirement_item_num = 0;
        int filter_category = 0;
        bool is_possible_exchange = false;

        RECORD(RExchangeItemInfo, contents_id, name, description, item_type, item_id, item_num, requirement_item_type,
               requirement_item_id, requirement_item_num, filter_category, is_possible_exchange)
    };

    struct RSealExchangeData {
        int exchange_id = 0;
        // Finding an offer takes two steps, first the group and then the item, and either key may
        // be absent.
        OrderedMap<int, OrderedMap<int, RExchangeItemInfo>> list; // by group (ExchangeApiConstants), then by item

        RECORD(RSealExchangeData, exchange_id, list)
    };

    using RRequirementItem = RItemAmount;
};

// /exchange/index
struct ExchangeIndexApi {
    // Each of the two lists can be missing on its own, so test walk and limited separately before
    // reading them.
    Maybe<ControllerExchange::RSealExchangeData> walk;
    Maybe<ControllerExchange::RSealExchangeData> limited;
    OrderedMap<std::string, ControllerExchange::RRequirementItem> possession_requirement_item;
    std::vector<RGuide> guide;

    RECORD(ExchangeIndexApi, walk, limited, possession_requirement_item, guide)
};

// /exchange/buy
struct ExchangeBuyApi {
    bool is_exchange = false;
    int exchange_id = 0;
    OrderedMap<std::string, ControllerExchange::RRequirementItem> possession_requirement_item;
    bool is_first_get_sword = false;
    bool is_new_sword = false;
    int receivebox_total_count = 0;

    RECORD(ExchangeBuyApi, is_exchange, exchange_id, possession_requirement_item, is_first_get_sword, is_new_sword,
           receivebox_total_count)
};

}
