/*
 * Links a mission to the value of its condition, with MissionId as the only search key.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct MissionConditionMaster {
    int MissionId, Value;

    RECORD(MissionConditionMaster, MissionId, Value)
};

class MissionConditionMasterTable final : public AbstractMasterTable<MissionConditionMaster> {
public:
    static const Row* GetData(int inMissionId) { return firstOrException({{&Row::MissionId, inMissionId}}); }
};

}
