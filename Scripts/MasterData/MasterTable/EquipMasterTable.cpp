/*
 * Sorts equipment into kinds by the range of its EquipId, and finds the first piece of a type.
 */
#include "Scripts/MasterData/MasterTable/EquipMasterTable.h"

namespace Morvek {

namespace {
constexpr int SOLDIER_ID_END = 1000;
// Compared with ">", so the lowest horse id is 10001.
constexpr int HORSE_ID_START = 10000;
}

EquipMasterTable::Rows EquipMasterTable::GetHorse()
{
    return where([](const Row& row) { return row.EquipId > HORSE_ID_START; });
}

int EquipMasterTable::GetFirstTypeId(int inEquipId)
{
    const Row* const row = GetData(inEquipId);
    // Needs no test for null: the row just found has this type itself, so the lookup finds at
    // least that one.
    return row ? first({{&Row::Type, row->Type}})->EquipId : 0;
}

int EquipMasterTable::GetMaxSwordEquipId()
{
    // Takes the last row below the limit, not the largest id, so the result is the maximum only
    // while these rows stand in ascending order of EquipId.
    const Row* const row = lastOrException([](const Row& row) { return row.EquipId < SOLDIER_ID_END; },
                                           noMatch(Format("x.EquipId < {}", SOLDIER_ID_END)));
    return row ? row->EquipId : 0;
}

std::vector<int> EquipMasterTable::GetSwordEquipTypeList()
{
    return column(&Row::Type, where([](const Row& row) { return row.EquipId < SOLDIER_ID_END; }));
}

}
