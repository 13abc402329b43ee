/*
 * Names the mission tabs by event type. The key is not an event id, so events of one type share a
 * name.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct MissionEventTabMaster {
    int EventType;
    std::string_view Name;

    RECORD(MissionEventTabMaster, EventType, Name)
};

class MissionEventTabMasterTable final : public AbstractMasterTable<MissionEventTabMaster> {
public:
    static const Row* GetByEventType(int inEventType) { return firstOrException({{&Row::EventType, inEventType}}); }
};

}
