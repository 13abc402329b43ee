#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// One step on the map.
struct AbstractSallyForwardApi {
    static constexpr int EVENT_ITEM_POPUP = 2; // as item_effect: something that can be found once

    int square_id = 0;
    int dice = 0; // 0: no die is shown
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;
    bool is_finish = false; // the map ends here
    Maybe<ControllerSally::RScout> scout;
    std::vector<ControllerSally::RReward> reward;
    std::vector<RInfoForSituation> info;
    int item_effect = 0;

    RECORD(AbstractSallyForwardApi, square_id, dice, scene, scene_album, is_finish, scout, reward, info, item_effect)
};

struct SallyForwardApi : AbstractSallyForwardApi {
    struct RPowerful {
        int status = 0;
        bool is_appear = false;
        bool is_first = false;

        RECORD(RPowerful, status, is_appear, is_first)
    };

    Maybe<RPowerful> powerful;

    RECORD_OF(SallyForwardApi, AbstractSallyForwardApi, powerful)
};

struct SallyParallelPastForwardApi : AbstractSallyForwardApi { };

}
