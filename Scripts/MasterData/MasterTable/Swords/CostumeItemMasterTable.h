/*
 * Joins the ids of a shop entry, a costume and a sword, and finds rows by either of the first two.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct CostumeItemMaster {
    int CostumeShopId, SwordCostumeId, SwordId;

    RECORD(CostumeItemMaster, CostumeShopId, SwordCostumeId, SwordId)
};

class CostumeItemMasterTable final : public AbstractMasterTable<CostumeItemMaster> {
public:
    static std::span<const Row> GetAllData() { return all(); }
    /* The id is compared with CostumeShopId here and in GetSwordId, but with SwordCostumeId in
       GetDataByCostumeId, so the two kinds must not be mixed up. */
    static const Row* GetData(int inCostumeId) { return firstOrException({{&Row::CostumeShopId, inCostumeId}}); }
    static int GetSwordId(int inCostumeId)
    {
        const Row* const row = firstOrException({{&Row::CostumeShopId, inCostumeId}});
        return row ? row->SwordId : 0;
    }
    static Rows GetDataByCostumeId(int inCostumeId) { return where({{&Row::SwordCostumeId, inCostumeId}}); }
};

}
