/*
 * Holds a description for each event, found by its EventId.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct CommonEventMaster {
    int EventId;
    std::string_view Description;

    RECORD(CommonEventMaster, EventId, Description)
};

class CommonEventMasterTable final : public AbstractMasterTable<CommonEventMaster> {
public:
    static const Row* GetData(int inEventId)
    {
        /* The lookup is over when orException gets its result, so the condition is passed once
           more as text, such as "x.EventId == 5". */
        return orException(first({{&Row::EventId, inEventId}}), Format("x.EventId == {}", inEventId));
    }
};

}
