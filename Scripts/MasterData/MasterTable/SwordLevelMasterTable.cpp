/*
 * Converts between the levels of a growth type and their experience, and falls back to 0 when a
 * lookup gives no row.
 */
#include "Scripts/MasterData/MasterTable/SwordLevelMasterTable.h"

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
    const Rows levels = where({{&Row::Type, inType}});
    // Searching from the end finds the highest level reached, which needs the rows of a type to
    // ascend: with 0, 100 and 300 for levels 1 to 3, 250 gives level 2.
    const auto reached =
        std::find_if(levels.rbegin(), levels.rend(), [=](const Row* row) { return row->Exp <= inExp; });
    if (reached != levels.rend())
        return (*reached)->Level;
    orException(nullptr, noMatch(Format("x.Exp <= {} && x.Type == {}", inExp, inType)));
    return 0;
}

}
