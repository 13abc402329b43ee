/*
 * Works out the highest walk level that has a reward row.
 */
#include "Scripts/MasterData/MasterTable/Walk/WalkLevelRewardMasterTable.h"

namespace Morvek {

int WalkLevelRewardMasterTable::MaxLevel()
{
    // std::ranges::max must not be given an empty range, so this test has to come first.
    if (all().empty())
        throw std::logic_error("WalkLevelRewardMaster has no rows");
    // Compares by WalkLevel, so neither row order nor row count matters: levels 1, 5 and 3 give 5.
    return std::ranges::max(all(), {}, &Row::WalkLevel).WalkLevel;
}

}
