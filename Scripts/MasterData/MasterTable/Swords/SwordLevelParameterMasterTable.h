#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// What a sword's values are at a level. SwordId 0 is any sword of the type, SwordType 0 any sword at all.
struct SwordLevelParameterMaster {
    int SwordType, SwordId, Level, Hp, Atk, Def, Mobile, Back;
    int Scout;

    RECORD(SwordLevelParameterMaster, SwordType, SwordId, Level, Hp, Atk, Def, Mobile, Back, Scout)
};

class SwordLevelParameterMasterTable final : public AbstractMasterTable<SwordLevelParameterMaster> {
public:
    // For each level above the first and up to the second, the row that fits the sword best.
    static Rows GetDataList(int inBeforeLevel, int inAfterLevel, int inSwordId, int inSwordType);
};

}
