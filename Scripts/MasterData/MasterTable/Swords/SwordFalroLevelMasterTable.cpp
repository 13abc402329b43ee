#include "Scripts/MasterData/MasterTable/Swords/SwordFalroLevelMasterTable.h"

namespace Morvek {

int SwordFalroLevelMasterTable::GetExp(int inLevel, int inType)
{
    const Row* const row = orException(first({{&Row::Level, inLevel}, {&Row::Type, inType}}),
                                       Format("x.Level == {} && x.Type == {}", inLevel, inType));
    return row ? row->Exp : 0;
}

int SwordFalroLevelMasterTable::GetNextExp(int inLevel, int inType)
{
    const Row* const next = first({{&Row::Level, inLevel + 1}, {&Row::Type, inType}});
    return next ? next->Exp : GetExp(inLevel, inType);
}

}
