/*
 * Holds the reply of /portrait/index: swords with their image bits, stamps, the pins of a walk, a
 * costume asset path and a guide.
 */
#pragma once

#include "Scripts/Records/AbstractEmptyApi.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// /portrait/index
struct PortraitIndexApi : AbstractEmptyApi {
    // Hides the full sword row of the same name; here a sword is just its id and image_flg.
    struct RSword {
        int sword_id = 0;
        int image_flg = 0;

        RECORD(RSword, sword_id, image_flg)
    };

    struct RStamp {
        int stamp_id = 0;

        RECORD(RStamp, stamp_id)
    };

    struct RWalk {
        // Pairs a sword with a stamp by id, without repeating their details.
        struct RPin {
            int sword_id = 0;
            int stamp_id = 0;

            RECORD(RPin, sword_id, stamp_id)
        };

        std::vector<RPin> pin;

        RECORD(RWalk, pin)
    };

    OrderedMap<int, RSword> sword;
    OrderedMap<int, RStamp> stamp;
    Maybe<RWalk> walk;
    std::string costume_asset_path_name;
    Maybe<RGuide> guide;

    RECORD(PortraitIndexApi, sword, stamp, walk, costume_asset_path_name, guide)
};

}
