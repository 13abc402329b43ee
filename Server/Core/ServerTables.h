#pragma once

#include "Scripts/MasterData/MasterTable.h"
#include "Server/Core/Common.h"

// The tables of Content/Tables/ that only the server reads. Their rows are found as those of all others: see Tables.h.
namespace LocalServer {

// What the shop sells for gold: Rules/Goods.h explains the numbers.
struct ShopGoodsMaster {
    int GoodsId, Shop, Category;
    int ItemType, ItemId, ItemNum;
    int Price, Sale, SalePrice;
    std::string_view Name;      // one kind of item goes by its own
    std::string_view MoreItems; // as rewards are written

    RECORD(ShopGoodsMaster, GoodsId, Shop, Category, ItemType, ItemId, ItemNum, Price, Sale, SalePrice, Name, MoreItems)
};

// What the exchange counter has for seals.
struct SealExchangeMaster {
    int ContentsId, Seal, Price, ItemType, ItemId, ItemNum;

    RECORD(SealExchangeMaster, ContentsId, Seal, Price, ItemType, ItemId, ItemNum)
};

// What the device's store sells for yen, or gives away for none.
struct StoreProductMaster {
    std::string_view ProductId;
    int Price, Gold;
    int Bonus; // counts as given

    RECORD(StoreProductMaster, ProductId, Price, Gold, Bonus)
};

// Who can be met in sparring, from the meekest to the boldest.
struct SparringRivalMaster {
    int RivalId;
    std::string_view Name, CastleName, Comment;

    RECORD(SparringRivalMaster, RivalId, Name, CastleName, Comment)
};

// For the packer.
inline std::span<const MasterTable> ServerTables()
{
    static const MasterTable TABLES[] {
        {ShopGoodsMaster::Record(), sizeof(ShopGoodsMaster)},
        {SealExchangeMaster::Record(), sizeof(SealExchangeMaster)},
        {StoreProductMaster::Record(), sizeof(StoreProductMaster)},
        {SparringRivalMaster::Record(), sizeof(SparringRivalMaster)},
    };
    return TABLES;
}

}
