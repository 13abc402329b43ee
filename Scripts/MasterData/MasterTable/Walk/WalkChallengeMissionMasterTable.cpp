/*
 * Turns the JSON text in a challenge mission's Conditions into a typed value, on top of the row
 * lookup in the header.
 */
#include "Scripts/MasterData/MasterTable/Walk/WalkChallengeMissionMasterTable.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

WalkChallengeMissionMasterTable::ConditionsColumn
WalkChallengeMissionMasterTable::GetConditions(int inChallengeMissionId)
{
    const Row* const row = GetData(inChallengeMissionId);
    // Without a row the result is a default column, whose value is 0.
    return row ? JsonColumn::Read<ConditionsColumn>(row->Conditions) : ConditionsColumn();
}

}
