/*
 * Holds which two swords can talk at which duty; the lookup takes either of them, whichever side
 * it stands on.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct DutyTalkMaster {
    int Type; // 1 horses, 2 field, 3 drills
    int LeftSwordId, RightSwordId;

    RECORD(DutyTalkMaster, Type, LeftSwordId, RightSwordId)
};

class DutyTalkMasterTable final : public AbstractMasterTable<DutyTalkMaster> {
public:
    static Rows GetTalkList(int inType, int inSwordId);
};

}
