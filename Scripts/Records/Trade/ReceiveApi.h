/*
 * Carries the replies of the gift box: what waits in it, what was taken before, and the result of
 * taking something. The rows of the list and the history share AbstractRReceive, and each kind
 * adds one time of its own as text. That base row is therefore the place for a field that both
 * need.
 */
#pragma once

#include "Scripts/Records/AbstractEmptyApi.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

struct AbstractReceiveApi {
    struct AbstractRReceive {
        int serial_id = 0;
        int from_id = 0;
        std::string from_name;
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;
        int exp = 0;
        std::string name;
        std::string reason;
        std::string message;
        std::string created_at;

        RECORD(AbstractRReceive, serial_id, from_id, from_name, item_type, item_id, item_num, exp, name, reason,
               message, created_at)
    };
};

// /receive/list
struct ReceiveListApi : AbstractEmptyApi {
    struct RReceive : AbstractReceiveApi::AbstractRReceive {
        std::string limited_at;

        // RECORD_OF names the base row, so only the added field is listed here.
        RECORD_OF(RReceive, AbstractReceiveApi::AbstractRReceive, limited_at)
    };

    OrderedMap<int, RReceive> receive;
    // A number of its own beside the map: nothing here ties it to receive.size().
    int total_count = 0;

    RECORD(ReceiveListApi, receive, total_count)
};

// /receive/history
struct ReceiveHistoryApi : AbstractEmptyApi {
    struct RHistory : AbstractReceiveApi::AbstractRReceive {
        std::string received_at;

        RECORD_OF(RHistory, AbstractReceiveApi::AbstractRReceive, received_at)
    };

    OrderedMap<int, RHistory> history;

    RECORD(ReceiveHistoryApi, history)
};

// /receive/get
struct ReceiveGetApi : AbstractEmptyApi {
    struct REffectSwordIds {
        int sword_id = 0;
        bool new_flag = false;
        bool is_first_get_sword = false;

        RECORD(REffectSwordIds, sword_id, new_flag, is_first_get_sword)
    };

    bool is_time_over = false;
    std::vector<int> serial_ids;
    OrderedMap<int, RItem> item;
    Maybe<RResource> resource;
    int secretary_bgm_id = 0;
    // One row per sword with its two flags, apart from the bare numbers in serial_ids.
    std::vector<REffectSwordIds> effect_sword_ids;

    RECORD(ReceiveGetApi, is_time_over, serial_ids, item, resource, secretary_bgm_id, effect_sword_ids)
};

}
