/*
 * Finds the player's level for an amount of experience, and the row for a level.
 */
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"

namespace Morvek {

int LevelMasterTable::MaxLevel()
{
    // The maximum of an empty range is undefined, so an empty table has to stop here.
    if (all().empty())
        throw std::logic_error("LevelMaster has no rows");
    return std::ranges::max(all(), {}, &Row::Level).Level;
}

const LevelMaster* LevelMasterTable::GetData(int inLevel)
{
    // With 300 as the highest level, a request for 305 becomes one for 300.
    return firstOrException({{&Row::Level, std::min(inLevel, MaxLevel())}});
}

int LevelMasterTable::GetLevel(int64_t inExp)
{
    // Relies on rows in ascending order. With Exp 0, 100 and 250 for levels 1 to 3, an inExp of
    // 120 gives level 2, and exactly 250 gives level 3.
    const Row* const reached = lastOrException([=](const Row& row) { return row.Exp <= inExp; },
                                               createNoMatchPredicateMessage(Format("x.Exp <= {}", inExp)));
    return reached ? reached->Level : 0;
}

}
