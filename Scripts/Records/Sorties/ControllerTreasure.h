#pragma once

#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// What several replies of the treasure hunt have in common.
struct ControllerTreasure {
    struct RPointUpItem {
        int consumable_id = 0; // none is in use: 0
        int point_up_rate = 0;

        RECORD(RPointUpItem, consumable_id, point_up_rate)
    };

    // It comes with whatever ends a hunt.
    struct RSettleUp {
        struct RTakeOut {
            int before_point = 0; // taken home, but for the special item's rate
            int point = 0;        // taken home
            int base_point = 0;   // gathered on the map
            int bonus = 0;
            OrderedMap<int, int> item;
            OrderedMap<int, int> instrument;

            RECORD(RTakeOut, before_point, point, base_point, bonus, item, instrument)
        };

        Maybe<RTakeOut> takeout;
        int point = 0; // of the whole event
        OrderedMap<int, int> item;
        OrderedMap<int, int> instrument;
        std::vector<ControllerSally::RPointRewardInSword> reward;

        RECORD(RSettleUp, takeout, point, item, instrument, reward)
    };
};

}
