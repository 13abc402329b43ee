#pragma once

#include "Scripts/Records/Swords/RepairApi.h"

namespace Morvek {

struct RepairConstants {
    using RepairCampaignTypeEnum = RepairApi::RepairCampaignTypeEnum;
    using RepairStatusEnum = AbstractRepairRepairApi::RepairStatusEnum;
};

// The campaigns that are in force.
struct RepairCampaigns {
    bool IsTimeHalf = false;
    bool IsTimeZero = false; // wins over the half
    bool IsResourcesZero = false;
};

}
