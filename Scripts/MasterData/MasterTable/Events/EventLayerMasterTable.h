#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventLayerMaster {
    int EventId, EventFieldId, EventLayerId;
    std::string_view Name;
    int MapType; // which map the board shows
    int BgmId, Difficulty;

    RECORD(EventLayerMaster, EventId, EventFieldId, EventLayerId, Name, MapType, BgmId, Difficulty)
};

class EventLayerMasterTable final : public AbstractMasterTable<EventLayerMaster> {
public:
    // Each of these asks for layers of the running event.
    static const Row* GetData(int inEventFieldId);
    static const Row* GetData(int inEventFieldId, int inEventLayerId);
    static const Row* GetLastData();
    static const Row* GetLastData(int inEventFieldId);
};

}
