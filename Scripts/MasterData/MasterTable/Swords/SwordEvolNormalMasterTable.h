#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// The level at which a sword takes its upgraded form.
struct SwordEvolNormalMaster {
    int SwordId, Level;

    RECORD(SwordEvolNormalMaster, SwordId, Level)
};

class SwordEvolNormalMasterTable final : public AbstractMasterTable<SwordEvolNormalMaster> {
public:
    static const Row* GetData(int inSwordId) { return first({{&Row::SwordId, inSwordId}}); } // none is no fault
};

}
