/*
 * Names the expedition eras. ConquestId is also a column of ConquestFieldMaster, which links a
 * field to its era.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// An era of the expeditions.
struct ConquestMaster {
    int ConquestId;
    std::string_view Name;

    RECORD(ConquestMaster, ConquestId, Name)
};

class ConquestMasterTable final : public AbstractMasterTable<ConquestMaster> {
public:
    static const Row* GetData(int inConquestId) { return firstOrException({{&Row::ConquestId, inConquestId}}); }
    // The span only views the rows and does not own them.
    static std::span<const Row> GetAllData() { return all(); }
};

}
