/*
 * Filters and counts the furniture rows, and reads the music of a single piece.
 */
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Player/Items/FurnitureData.h"

namespace Morvek {

int FurnitureMasterTable::GetFurnitureBgmId(int inFurnitureId)
{
    const Row* const row = GetData(inFurnitureId);
    return row ? row->BgmId : 0;
}

int FurnitureMasterTable::GetAllFurnitureForRecord()
{
    // The row with LOCKED_ROOM_ID is left out of the count, so the result can be one lower than
    // the number of rows.
    return int(
        std::ranges::count_if(all(), [](int id) { return id != FurnitureData::LOCKED_ROOM_ID; }, &Row::FurnitureId));
}

FurnitureMasterTable::Rows FurnitureMasterTable::getFurnitureList(std::initializer_list<int> inCategoryList)
{
    // The capture copies only a view of the list. Its numbers live until the caller's full
    // expression ends, so the predicate must not be kept for later.
    return where([=](const Row& row) { return Contains(inCategoryList, row.Category); });
}

}
