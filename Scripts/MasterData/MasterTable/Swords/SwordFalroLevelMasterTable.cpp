/*
 * Reads the experience of a level and of the one after it.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"

namespace Morvek {

int SwordFalroLevelMasterTable::GetExp(int inLevel, int inType)
{
    if (const Row* const row = first({{&Row::Level, inLevel}, {&Row::Type, inType}}))
        return row->Exp;
    orException(nullptr, Format("x.Level == {} && x.Type == {}", inLevel, inType));
    return 0;
}

int SwordFalroLevelMasterTable::GetNextExp(int inLevel, int inType)
{
    // At the last level a missing next row is expected, so it is searched for without a report.
    // GetExp then still reports a level that is itself unknown.
    const Row* const next = first({{&Row::Level, inLevel + 1}, {&Row::Type, inType}});
    return next ? next->Exp : GetExp(inLevel, inType);
}

}
