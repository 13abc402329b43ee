/*
 * Holds the rewards for reaching each walk level. GetData finds the row by level, and GetRewards
 * hands it on to RewardsColumn, which parses the JSON list.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/RewardsColumn.h"

namespace Morvek {

struct WalkLevelRewardMaster {
    int WalkLevel;
    std::string_view Rewards; // a RewardsColumn

    RECORD(WalkLevelRewardMaster, WalkLevel, Rewards)
};

class WalkLevelRewardMasterTable final : public AbstractMasterTable<WalkLevelRewardMaster> {
public:
    using RewardsColumn = Morvek::RewardsColumn;

    static int MaxLevel();
    static const Row* GetData(int inWalkLevel) { return firstOrException({{&Row::WalkLevel, inWalkLevel}}); }
    // The row may be null here: ReadFrom then returns an empty list, so no test is needed before
    // the call.
    static std::vector<RewardsColumn::Param> GetRewards(int inWalkLevel)
    {
        return RewardsColumn::ReadFrom(GetData(inWalkLevel));
    }
};

}
