/*
 * Links anniversaries to swords and can be searched from either side. Both searches return the
 * matching rows, or an empty list when there are none.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct AnniversaryVoiceSwordMaster {
    int AnniversaryId, TargetId, SwordId;

    RECORD(AnniversaryVoiceSwordMaster, AnniversaryId, TargetId, SwordId)
};

class AnniversaryVoiceSwordMasterTable final : public AbstractMasterTable<AnniversaryVoiceSwordMaster> {
public:
    static Rows GetData(int inAnniversaryId) { return where({{&Row::AnniversaryId, inAnniversaryId}}); }
    static Rows EnumerateBySwordId(int inSwordId) { return where({{&Row::SwordId, inSwordId}}); }
};

}
