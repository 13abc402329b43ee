/*
 * Carries the replies about repairs: the whole state of the repair screen, the start of a repair,
 * and its completion. The start reply borrows its RRepair row from RepairApi, so a change to that
 * row touches both.
 */
#pragma once

#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// /repair
struct RepairApi {
    // These numbers are not those of RepairStatusEnum below, so never cast from one to the other:
    // 2 is TimeZero here but RepairTimeHalfCampaign there.
    enum class RepairCampaignTypeEnum { TimeHalf = 1, TimeZero = 2, ResourcesZero = 7 };

    struct RRepair {
        int slot_no = 0;
        int sword_serial_id = 0;
        std::string finished_at;

        RECORD(RRepair, slot_no, sword_serial_id, finished_at)
    };

    struct RSwordAndEquipAndResource : RSwordAndEquip {
        int care_charcoal = 0;
        int care_steel = 0;
        int care_coolant = 0;
        int care_file = 0;

        RECORD_OF(RSwordAndEquipAndResource, RSwordAndEquip, care_charcoal, care_steel, care_coolant, care_file)
    };

    Maybe<RResource> resource;
    OrderedMap<int, RSwordAndEquipAndResource> sword;
    OrderedMap<int, RRepair> repair;
    OrderedMap<int, RParty> party;
    std::vector<int> campaign; // RepairCampaignTypeEnum

    RECORD(RepairApi, resource, sword, repair, party, campaign)
};

struct AbstractRepairRepairApi {
    using RRepair = RepairApi::RRepair;

    // The repair has begun, or these campaigns have ended.
    enum class RepairStatusEnum { Ok = 1, RepairTimeHalfCampaign, RepairTimeZeroCampaign, RepairResourcesZeroCampaign };

    OrderedMap<int, RRepair> repair;
    Maybe<RResource> resource;
    // The names of RepairStatusEnum count on from Ok = 1, so "1,3" reads as Ok and
    // RepairTimeZeroCampaign. Split the text before comparing.
    std::string repair_status; // numbers with commas between

    RECORD(AbstractRepairRepairApi, repair, resource, repair_status)
};

struct RepairRepairApi : AbstractRepairRepairApi { };

struct AbstractRepairCompleteApi {
    int slot_no = 0;

    RECORD(AbstractRepairCompleteApi, slot_no)
};

struct RepairCompleteApi : AbstractRepairCompleteApi { };

struct RepairFastApi : AbstractRepairCompleteApi { };

}
