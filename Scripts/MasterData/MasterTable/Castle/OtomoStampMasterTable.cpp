/*
 * Looks up stamps and their categories, with the release date as part of most lookups.
 * LIMITED_START_CATEGORY divides the categories: GetCategories lists those below it, and
 * GetLimitedCategory searches those above it.
 */
#include "Scripts/MasterData/MasterTable/Castle/OtomoStampMasterTable.h"

#include "Scripts/MasterData/ReleaseDate.h"

namespace Morvek {

OtomoStampMasterTable::Rows OtomoStampMasterTable::GetReleasedStamp(int inCategory)
{
    return where([=](const Row& row) { return row.CategoryId == inCategory && IsReleased(row.ReleasedAt); });
}

const OtomoStampMaster* OtomoStampMasterTable::GetData(int inCategoryId, int inStampId, bool inCheckReleaseAt)
{
    // More than one row may have the same category and stamp, so the search goes on past a row
    // that isn't released yet.
    for (const Row* row : where({{&Row::CategoryId, inCategoryId}, {&Row::StampId, inStampId}})) {
        if (!inCheckReleaseAt || IsReleased(row->ReleasedAt))
            return row;
    }
    return nullptr;
}

std::vector<int> OtomoStampMasterTable::GetCategories()
{
    // The set drops the repeats that come from many stamps in one category, and gives the
    // ascending order.
    std::set<int> categories;
    for (const Row& row : all()) {
        if (row.CategoryId < LIMITED_START_CATEGORY && IsReleased(row.ReleasedAt))
            categories.insert(row.CategoryId);
    }
    return {categories.begin(), categories.end()};
}

const OtomoStampMaster* OtomoStampMasterTable::GetLimitedCategory(int inStampId)
{
    for (const Row* row : where({{&Row::StampId, inStampId}})) {
        if (row->CategoryId > LIMITED_START_CATEGORY && IsReleased(row->ReleasedAt))
            return row;
    }
    // Also reached when the stamp exists but its row isn't released yet, or lies in a category
    // that needn't be earned. Unlike GetData, this method never returns null.
    throw std::out_of_range(Format("No stamp {} can be earned", inStampId));
}

}
