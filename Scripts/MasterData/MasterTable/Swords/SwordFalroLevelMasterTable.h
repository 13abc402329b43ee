/*
 * Maps a level and a type to experience, for one level or as an interval.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SwordFalroLevelMaster {
    int Type, Level, Exp;

    RECORD(SwordFalroLevelMaster, Type, Level, Exp)
};

class SwordFalroLevelMasterTable final : public AbstractMasterTable<SwordFalroLevelMaster> {
public:
    static const Row* GetData(int inLevel, int inType)
    {
        return firstOrException({{&Row::Level, inLevel}, {&Row::Type, inType}});
    }
    static int GetExp(int inLevel, int inType);
    static int GetNextExp(int inLevel, int inType); // at the last level, that level's own
    // With 100 for level 1 and 250 for level 2, level 1 gives {100, 250}. At the last level both
    // ends are equal, so a caller must not divide by the width unchecked.
    static std::array<int, 2> GetExpInterval(int inLevel, int inType)
    {
        return {GetExp(inLevel, inType), GetNextExp(inLevel, inType)};
    }
};

}
