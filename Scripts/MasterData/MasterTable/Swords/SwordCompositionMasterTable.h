#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// What a sword gives when it is used up to enhance another.
struct SwordCompositionMaster {
    int SwordId, Atk, Def, Mobile, Back;

    RECORD(SwordCompositionMaster, SwordId, Atk, Def, Mobile, Back)
};

class SwordCompositionMasterTable final : public AbstractMasterTable<SwordCompositionMaster> {
public:
    static const Row* GetData(int inSwordId) { return firstOrException({{&Row::SwordId, inSwordId}}); }
};

}
