/*
 * Holds the weekly walk missions, looked up by WeeklyMissionId, and offers their conditions in
 * parsed form. ContentsId and WeeklyRewardId share their names with fields of the weekly level and
 * weekly reward tables.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct WalkWeeklyMissionContentsMaster {
    int WeeklyMissionId, ContentsId, Step;
    std::string_view Name, Description;
    std::string_view Conditions; // a ConditionsColumn
    int WeeklyRewardId;

    RECORD(WalkWeeklyMissionContentsMaster, WeeklyMissionId, ContentsId, Step, Name, Description, Conditions,
           WeeklyRewardId)
};

class WalkWeeklyMissionContentsMasterTable final : public AbstractMasterTable<WalkWeeklyMissionContentsMaster> {
public:
    // Unlike the column of the challenge missions, which has a single value, this one names each
    // number by what it measures.
    struct ConditionsColumn {
        int walk_point = 0;
        int secretary_point = 0;

        RECORD(ConditionsColumn, walk_point, secretary_point)
    };

    static const Row* GetData(int inWeeklyMissionId)
    {
        return firstOrException({{&Row::WeeklyMissionId, inWeeklyMissionId}});
    }
    static ConditionsColumn GetConditions(int inWeeklyMissionId);
};

}
