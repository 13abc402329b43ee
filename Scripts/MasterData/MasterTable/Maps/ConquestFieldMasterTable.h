/*
 * Lists the expedition fields with their time, experience and fatigue figures. A field can be
 * found by its id alone or checked against its era as well.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ConquestFieldMaster {
    int ConquestId, FieldId;
    std::string_view FieldName;
    int Difficulty;
    std::string_view Caption;
    int NecessaryTime; // in minutes
    int ExpUser, ExpMorvek, Fatigue;

    RECORD(ConquestFieldMaster, ConquestId, FieldId, FieldName, Difficulty, Caption, NecessaryTime, ExpUser, ExpMorvek,
           Fatigue)
};

class ConquestFieldMasterTable final : public AbstractMasterTable<ConquestFieldMaster> {
public:
    static const Row* GetData(int inFieldId) { return firstOrException({{&Row::FieldId, inFieldId}}); }
    static const Row* GetData(int inConquestId, int inFieldId)
    {
        // A field id that exists under another ConquestId does not match.
        return firstOrException({{&Row::ConquestId, inConquestId}, {&Row::FieldId, inFieldId}});
    }
    static int GetLastFieldId() // of the last row, whatever its id
    {
        // Table order decides here, so this is the highest id only if the rows are stored in
        // ascending order.
        const Row* const row = lastOrException();
        return row ? row->FieldId : 0;
    }
};

}
