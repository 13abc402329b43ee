/*
 * Holds the names of sword styles by id.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SwordStyleMaster {
    int StyleId;
    int StyleFlag; // not 0: the name is complete as it is
    std::string_view StyleName;

    RECORD(SwordStyleMaster, StyleId, StyleFlag, StyleName)
};

class SwordStyleMasterTable final : public AbstractMasterTable<SwordStyleMaster> {
public:
    static const Row* GetData(int inStyleId) { return firstOrException({{&Row::StyleId, inStyleId}}); }
    // Returns the name without regard to StyleFlag, so a caller that must know whether it is
    // complete needs the row from GetData. Without a row the name is empty.
    static std::string_view GetSwordStyleName(int inStyleId)
    {
        const Row* const row = firstOrException({{&Row::StyleId, inStyleId}});
        return row ? row->StyleName : "";
    }
};

}
