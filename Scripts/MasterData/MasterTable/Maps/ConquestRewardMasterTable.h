#pragma once

#include "Scripts/Base/IItem.h"
#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ConquestRewardMaster {
    int FieldId, ItemType, ItemId, ItemNum;
    int HugeFlag; // 0 for any success, 1 for a huge one
    int OrderNum; // the largest comes first

    // A row goes wherever an item is asked for.
    operator ItemStruct() const { return {ItemType, ItemId}; }

    RECORD(ConquestRewardMaster, FieldId, ItemType, ItemId, ItemNum, HugeFlag, OrderNum)
};

class ConquestRewardMasterTable final : public AbstractMasterTable<ConquestRewardMaster> {
public:
    static Rows GetNormalItemData(int inFieldId) { return rewards(inFieldId, 0); }
    static Rows GetHugeItemData(int inFieldId) { return rewards(inFieldId, 1); }
    static Rows GetAllDropItemAsItem() { return everyRow(); }

private:
    // Below 0 when the first row comes first.
    static int sortOrder(const Row& inX, const Row& inY)
    {
        return int(inX.OrderNum < inY.OrderNum) - int(inX.OrderNum > inY.OrderNum);
    }
    static Rows rewards(int inFieldId, int inHugeFlag)
    {
        Rows rows = where({{&Row::FieldId, inFieldId}, {&Row::HugeFlag, inHugeFlag}});
        std::ranges::sort(rows, [](const Row* x, const Row* y) { return sortOrder(*x, *y) < 0; });
        return rows;
    }
};

}
