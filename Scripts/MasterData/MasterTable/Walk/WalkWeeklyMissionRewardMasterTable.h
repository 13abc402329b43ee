/*
 * Holds the rewards of the weekly missions, one JSON list to a row. GetRewards finds the row
 * through GetData and leaves the parsing to RewardsColumn.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/RewardsColumn.h"

namespace Morvek {

struct WalkWeeklyMissionRewardMaster {
    int WeeklyRewardId;
    std::string_view Rewards; // a RewardsColumn

    RECORD(WalkWeeklyMissionRewardMaster, WeeklyRewardId, Rewards)
};

class WalkWeeklyMissionRewardMasterTable final : public AbstractMasterTable<WalkWeeklyMissionRewardMaster> {
public:
    using RewardsColumn = Morvek::RewardsColumn;

    static const Row* GetData(int inWeeklyRewardId)
    {
        return firstOrException({{&Row::WeeklyRewardId, inWeeklyRewardId}});
    }
    // Parses the list on each call; a null row yields an empty list through ReadFrom.
    static std::vector<RewardsColumn::Param> GetRewards(int inWeeklyRewardId)
    {
        return RewardsColumn::ReadFrom(GetData(inWeeklyRewardId));
    }
};

}
