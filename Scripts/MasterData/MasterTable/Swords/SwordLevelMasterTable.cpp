/*
 * Converts between the levels of a growth type and their experience, with 0 as the result when a
 * lookup gives no row.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"

namespace Morvek {

int SwordLevelMasterTable::GetMaxLevel(int inType)
{
    const Row* const row = lastOrException({{&Row::Type, inType}});
    return row ? row->Level : 0;
}

int64_t SwordLevelMasterTable::GetExp(int inLevel, int inType)
{
    const Row* const row = firstOrException({{&Row::Level, inLevel}, {&Row::Type, inType}});
    return row ? row->Exp : 0;
}

int SwordLevelMasterTable::GetLevel(int64_t inExp, int inType)
{
    // The last matching row is the highest level reached, as the rows ascend. The bound is
    // inclusive: with 0, 100 and 300 for levels 1 to 3, 100 already gives level 2.
    const Row* const reached =
        lastOrException([=](const Row& row) { return row.Exp <= inExp && row.Type == inType; },
                        createNoMatchPredicateMessage(Format("x.Exp <= {} && x.Type == {}", inExp, inType)));
    return reached ? reached->Level : 0;
}

}
