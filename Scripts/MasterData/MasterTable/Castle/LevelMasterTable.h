#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// The player's own levels, in ascending order.
struct LevelMaster {
    int Level, Exp;
    int MaxResource; // where resources stop recovering by themselves
    int Money;

    RECORD(LevelMaster, Level, Exp, MaxResource, Money)
};

class LevelMasterTable final : public AbstractMasterTable<LevelMaster> {
public:
    static int MaxLevel();
    static const Row* GetData(int inLevel); // above the highest level, the highest one
    static int GetLevel(int64_t inExp);
};

}
