/*
 * Carries the replies of the four production calls as plain data, from the index of running work
 * to the destruction of equipment. Each struct names its fields a second time in RECORD, so a new
 * field has to be entered in both places.
 */
#pragma once

#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// /produce/index
struct ProduceApi {
    Maybe<RResource> resource;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RSwordAndEquip> sword;
    int campaign = 0;
    std::vector<int> bill;
    std::vector<int> fixed_resource_bill;

    RECORD(ProduceApi, resource, equip, sword, campaign, bill, fixed_resource_bill)
};

// /produce/start
struct ProduceStartApi {
    int success = 0; // 1: something was made
    int equip_id = 0;
    int serial_id = 0;
    Maybe<RResource> resource;

    RECORD(ProduceStartApi, success, equip_id, serial_id, resource)
};

// /produce/continue
struct ProduceContinueApi {
    // Inside ProduceContinueApi this name hides the REquip of the namespace. The vector below
    // therefore holds these two-field rows, while ProduceApi::equip holds the full ones.
    struct REquip {
        int equip_id = 0;
        int serial_id = 0; // 0: it failed

        RECORD(REquip, equip_id, serial_id)
    };

    Maybe<RResource> resource;
    std::vector<REquip> equip;

    RECORD(ProduceContinueApi, resource, equip)
};

// /produce/destroy
struct ProduceDestroyApi {
    Maybe<RResource> resource;

    RECORD(ProduceDestroyApi, resource)
};

}
