#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// The experience at which a sword of a growth type reaches a level. Rows of one type ascend.
struct SwordLevelMaster {
    int Type, Level;
    int64_t Exp;

    RECORD(SwordLevelMaster, Type, Level, Exp)
};

class SwordLevelMasterTable final : public AbstractMasterTable<SwordLevelMaster> {
public:
    static const Row* GetData(int inLevel, int inType)
    {
        return firstOrException({{&Row::Level, inLevel}, {&Row::Type, inType}});
    }
    static int GetMaxLevel(int inType);
    static int64_t GetExp(int inLevel, int inType);
    static int GetLevel(int64_t inExp, int inType);
};

}
