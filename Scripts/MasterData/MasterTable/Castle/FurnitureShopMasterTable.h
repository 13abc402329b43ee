/*
 * Holds what the furniture shop sells and at which price. As the shop id is the furniture's id
 * too, the id of a piece can be passed to GetData directly.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct FurnitureShopMaster {
    int FurnitureShopId; // also the id of the furniture
    std::string_view Name;
    int Price, OrderNum;

    RECORD(FurnitureShopMaster, FurnitureShopId, Name, Price, OrderNum)
};

class FurnitureShopMasterTable final : public AbstractMasterTable<FurnitureShopMaster> {
public:
    static const Row* GetData(int inFurnitureShopId)
    {
        return firstOrException({{&Row::FurnitureShopId, inFurnitureShopId}});
    }
};

}
