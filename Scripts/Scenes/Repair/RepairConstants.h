#pragma once

namespace Morvek {

struct RepairConstants {
    // In the screen's reply, and in the request that starts a repair.
    enum class RepairCampaignTypeEnum { TimeHalf = 1, TimeZero = 2, ResourcesZero = 7 };
    // The answer to that request: the repair has begun, or these campaigns have ended.
    enum class RepairStatusEnum { Ok = 1, RepairTimeHalfCampaign, RepairTimeZeroCampaign, RepairResourcesZeroCampaign };
};

// The campaigns that are in force.
struct RepairCampaigns {
    bool IsTimeHalf = false;
    bool IsTimeZero = false; // wins over the half
    bool IsResourcesZero = false;
};

}
