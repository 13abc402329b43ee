/*
 * Links swords to their music. GetData gives the row of one sword, and GetAllSwordId reads the
 * SwordId column of the whole table.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// The music that plays at home while the sword is secretary.
struct SwordBgmMaster {
    int SwordId;
    std::string_view Name;
    int TargetId, BgmId;
    std::string_view MusicComposer;

    RECORD(SwordBgmMaster, SwordId, Name, TargetId, BgmId, MusicComposer)
};

class SwordBgmMasterTable final : public AbstractMasterTable<SwordBgmMaster> {
public:
    // The row is expected to be there; GetAllSwordId tells which swords have one.
    static const Row* GetData(int inSwordId) { return firstOrException({{&Row::SwordId, inSwordId}}); }
    static std::vector<int> GetAllSwordId() { return column(&Row::SwordId, all()); }
};

}
