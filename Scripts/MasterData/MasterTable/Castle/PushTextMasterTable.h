/*
 * Holds the texts of device notices, found by sword and type, or by type alone for all swords.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// What a sword writes in a notice of the device.
struct PushTextMaster {
    int SwordId, Type;
    // Neither lookup looks at StartAt or EndAt; a caller that cares about the period must compare
    // them itself.
    std::string_view Text, StartAt, EndAt;

    RECORD(PushTextMaster, SwordId, Type, Text, StartAt, EndAt)
};

class PushTextMasterTable final : public AbstractMasterTable<PushTextMaster> {
public:
    // True from the first load on, even if that load has no rows.
    static bool IsLoadCompleted() { return Table().IsLoaded(); }
    static const Row* GetData(int inSwordId, int inType)
    {
        return first({{&Row::SwordId, inSwordId}, {&Row::Type, inType}});
    }
    static Rows GetDataByCategory(int inType) { return where({{&Row::Type, inType}}); }
};

}
