/*
 * Turns the JSON text in a weekly mission's Conditions into a typed value, after finding the row
 * by its id.
 */
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

WalkWeeklyMissionContentsMasterTable::ConditionsColumn
WalkWeeklyMissionContentsMasterTable::GetConditions(int inWeeklyMissionId)
{
    const Row* const row = GetData(inWeeklyMissionId);
    // Without a row both numbers of the result are 0.
    return row ? JsonColumn::Read<ConditionsColumn>(row->Conditions) : ConditionsColumn();
}

}
