/*
 * Gives a piece of furniture's music, the total for the record, and rows by category.
 */
#include "Scripts/MasterData/MasterTable/FurnitureMasterTable.h"

namespace Morvek {

namespace {
// The piece with this id is left out of the record total.
constexpr int UNRECORDED_FURNITURE_ID = 20001;
}

int FurnitureMasterTable::GetFurnitureBgmId(int inFurnitureId)
{
    const Row* const row = GetData(inFurnitureId);
    // A missing row gives 0 instead of a null access.
    return row ? row->BgmId : 0;
}

int FurnitureMasterTable::GetAllFurnitureForRecord()
{
    return int(std::ranges::count_if(all(), [](int id) { return id != UNRECORDED_FURNITURE_ID; }, &Row::FurnitureId));
}

FurnitureMasterTable::Rows FurnitureMasterTable::getFurnitureList(std::initializer_list<int> inCategoryList)
{
    // An empty category list matches no row.
    return where([=](const Row& row) { return std::ranges::count(inCategoryList, row.Category) > 0; });
}

}
