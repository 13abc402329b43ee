/*
 * Carries the replies of the trade screen, which joins a season exchange and a treasure box. The
 * top reply brings both, a season purchase only the exchange part. Top and reset send the treasure
 * box with all its rooms through AbstractTreasureboxApi. Opening boxes sends a narrower record,
 * which the caller has to fit into the rooms it already holds.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

struct ControllerSeasonExchange {
    // The row has no id of its own. Only the two keys that lead to it in season_exchange_list tell
    // which offer it is, so keep them with it.
    struct RExchangeList {
        bool is_possible_exchange = false;

        RECORD(RExchangeList, is_possible_exchange)
    };
};

struct ControllerTreasurebox {
    // A box has no id either. Its place in the vector is all that tells it from the others, so
    // don't sort or filter such a list.
    struct RBoxes {
        bool is_open = false;

        RECORD(RBoxes, is_open)
    };

    struct RReward {
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;
        int order_num = 0;
        int rarity = 0;
        int remaining = 0;
        int total = 0;

        RECORD(RReward, item_type, item_id, item_num, order_num, rarity, remaining, total)
    };

    struct RRooms {
        int room_id = 0;
        int boxes_id = 0;
        bool is_unlock = false;
        bool is_open_effect = false;
        std::vector<RBoxes> boxes;
        std::vector<RReward> reward;

        RECORD(RRooms, room_id, boxes_id, is_unlock, is_open_effect, boxes, reward)
    };

    struct ROpen {
        int item_type = 0;
        int item_id = 0;
        int num = 0;
        int key_cost = 0;
        int box_select_amount = 0;

        RECORD(ROpen, item_type, item_id, num, key_cost, box_select_amount)
    };

    struct RReset {
        // Hides the RItem of the namespace within RReset, so the item below is this three-field
        // form.
        struct RItem {
            int item_type = 0;
            int item_id = 0;
            int num = 0;

            RECORD(RItem, item_type, item_id, num)
        };

        bool is_enable = false;
        // May be empty whatever is_enable says, so test it by itself.
        Maybe<RItem> item;

        RECORD(RReset, is_enable, item)
    };
};

struct AbstractTreasureboxApi {
    OrderedMap<int, ControllerTreasurebox::RRooms> rooms;
    Maybe<ControllerTreasurebox::ROpen> open;
    Maybe<ControllerTreasurebox::RReset> reset;
    bool is_possible_goto_shop = false;

    RECORD(AbstractTreasureboxApi, rooms, open, reset, is_possible_goto_shop)
};

struct TreasureboxApi : AbstractTreasureboxApi {
    std::vector<RInfoForGuide> info;
    int event_id = 0;
    std::string start_at;
    std::string end_at;

    // Reads the text anew at each call and gives an optional, so a caller has to deal with having
    // no time. Keep the result if it is needed often.
    std::optional<DateTime> StartAt() const { return ParseDateTime(start_at); }
    std::optional<DateTime> EndAt() const { return ParseDateTime(end_at); }

    RECORD_OF(TreasureboxApi, AbstractTreasureboxApi, info, event_id, start_at, end_at)
};

// /trade/treasureboxreset
struct TreasureboxResetApi : AbstractTreasureboxApi { };

// /trade/treasureboxopen
struct TreasureboxOpenApi {
    struct RGetReward {
        int item_type = 0; // 4: gold coins
        int item_id = 0;
        int item_num = 0;
        int rarity = 0;
        bool is_new_sword = false;
        bool is_reserve = false; // the sword waits in the gift box

        RECORD(RGetReward, item_type, item_id, item_num, rarity, is_new_sword, is_reserve)
    };

    Maybe<ControllerTreasurebox::ROpen> open;
    // Neither the boxes nor the rewards say which room they belong to; the caller has to remember
    // the room it opened.
    std::vector<ControllerTreasurebox::RBoxes> boxes;
    std::vector<ControllerTreasurebox::RReward> reward;
    // What this opening gave. The reward rows above are the stock instead, with what remains and
    // the total.
    std::vector<RGetReward> get_reward;
    std::vector<int> unlock_room_id;
    // An absent count is not the same as 0, so test it before showing a number.
    std::optional<int> receivebox_total_count; // where prizes come through the gift box

    RECORD(TreasureboxOpenApi, open, boxes, reward, get_reward, unlock_room_id, receivebox_total_count)
};

struct AbstractTradeApi {
    OrderedMap<int, OrderedMap<int, ControllerSeasonExchange::RExchangeList>> season_exchange_list;
    OrderedMap<int, RItem> item;

    RECORD(AbstractTradeApi, season_exchange_list, item)
};

// Adds the guide and the treasure box to the exchange. Either can be absent while the exchange
// lists are still filled.
struct TradeTopApi : AbstractTradeApi {
    Maybe<RGuide> guide;
    Maybe<TreasureboxApi> treasurebox;

    RECORD_OF(TradeTopApi, AbstractTradeApi, guide, treasurebox)
};

struct TradeBuySeasonApi : AbstractTradeApi {
    std::optional<int> receivebox_total_count; // with what there was no room for

    RECORD_OF(TradeBuySeasonApi, AbstractTradeApi, receivebox_total_count)
};

}
