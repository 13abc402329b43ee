/*
 * Finds the description of an item by its type and id together.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ItemDescriptionMaster {
    int ItemType, ItemId;
    std::string_view Description;
    int Category;
    int Unit; // which counter word
    int OrderNum;

    RECORD(ItemDescriptionMaster, ItemType, ItemId, Description, Category, Unit, OrderNum)
};

class ItemDescriptionMasterTable final : public AbstractMasterTable<ItemDescriptionMaster> {
public:
    static const Row* GetByItemTypeAndId(int inItemType, int inItemId)
    {
        // Both must match, as the same id can occur under two types: (1, 5) and (2, 5) are
        // different items.
        return firstOrException({{&Row::ItemType, inItemType}, {&Row::ItemId, inItemId}});
    }
};

}
