/*
 * Picks groups of equipment out of the table by their ids, with the bounds and the test for horses
 * taken from EquipmentData.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"

#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

EquipMasterTable::Rows EquipMasterTable::GetHorse()
{
    return where([](const Row& row) { return EquipmentData::IsHorse(row.EquipId); });
}

int EquipMasterTable::GetFirstTypeId(int inEquipId)
{
    const Row* const row = GetData(inEquipId);
    // The inner search finds at least the row itself, which has that type, so its result is used
    // without a check for null.
    return row ? first({{&Row::Type, row->Type}})->EquipId : 0;
}

int EquipMasterTable::GetMaxSwordEquipId()
{
    // Takes the last row below the bound, which is the highest such id only as long as the rows
    // ascend by id.
    const Row* const row =
        lastOrException([](const Row& row) { return row.EquipId < EquipmentData::ENEMY_BASE_ID; },
                        createNoMatchPredicateMessage(Format("x.EquipId < {}", EquipmentData::ENEMY_BASE_ID)));
    return row ? row->EquipId : 0;
}

std::vector<int> EquipMasterTable::GetSwordEquipTypeList()
{
    return column(&Row::Type, where([](const Row& row) { return row.EquipId < EquipmentData::ENEMY_BASE_ID; }));
}

}
