/*
 * Records for the Hanabi sortie: the item in use and the settlement, which keeps the points taken
 * out apart from the point field and the sword rewards.
 */
#pragma once

#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

struct ControllerHanabi {
    struct RHanabiItem {
        int consumable_id = 0; // 0: none in use

        RECORD(RHanabiItem, consumable_id)
    };

    struct RSettleUp {
        struct RTakeOut {
            int point = 0;

            RECORD(RTakeOut, point)
        };

        Maybe<RTakeOut> takeout;
        int point = 0;
        std::vector<ControllerSally::RPointRewardInSword> reward;

        RECORD(RSettleUp, takeout, point, reward)
    };
};

}
