/*
 * Maps a walk level to a ContentsId. The level has to match exactly; the lookup does not fall back
 * to a lower level.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct WalkWeeklyMissionLevelMaster {
    int WalkLevel, ContentsId;

    RECORD(WalkWeeklyMissionLevelMaster, WalkLevel, ContentsId)
};

class WalkWeeklyMissionLevelMasterTable final : public AbstractMasterTable<WalkWeeklyMissionLevelMaster> {
public:
    static const Row* GetData(int inWalkLevel) { return firstOrException({{&Row::WalkLevel, inWalkLevel}}); }
};

}
