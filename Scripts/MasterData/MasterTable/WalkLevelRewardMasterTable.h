/*
 * Holds walk levels with their rewards, found by exact level. GetRewards goes through GetData and
 * then parses the row's JSON list.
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
    static std::vector<RewardsColumn::Param> GetRewards(int inWalkLevel)
    {
        const Row* const row = GetData(inWalkLevel);
        // Read takes text and not a row, so the null case has to be settled here, with an empty
        // list.
        return row ? RewardsColumn::Read(row->Rewards) : std::vector<RewardsColumn::Param>();
    }
};

}
