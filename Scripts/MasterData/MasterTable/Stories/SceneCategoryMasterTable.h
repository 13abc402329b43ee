/*
 * Names the scene categories and finds their place in the table.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SceneCategoryMaster {
    int CategoryId;
    std::string_view Name;

    RECORD(SceneCategoryMaster, CategoryId, Name)
};

class SceneCategoryMasterTable final : public AbstractMasterTable<SceneCategoryMaster> {
public:
    static std::string_view GetName(int inCategoryId)
    {
        const Row* const row = firstOrException({{&Row::CategoryId, inCategoryId}});
        /* The name is empty when there is no row to read it from. */
        return row ? row->Name : "";
    }
    static std::span<const Row> GetAllData() { return all(); }
    /* Takes a category id, not a position, and searches the table for it. */
    static int GetCategoryIndex(int inCategoryId) { return indexOf({{&Row::CategoryId, inCategoryId}}); }
};

}
