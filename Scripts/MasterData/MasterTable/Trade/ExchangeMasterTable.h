/*
 * Lists the exchanges in the order of OrderNum, each with one item, its type and its number. There
 * is no search by id here.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ExchangeMaster {
    int ExchangeId, OrderNum;
    std::string_view Name, Caption;
    int ItemType, ItemId, ItemNum;

    RECORD(ExchangeMaster, ExchangeId, OrderNum, Name, Caption, ItemType, ItemId, ItemNum)
};

class ExchangeMasterTable final : public AbstractMasterTable<ExchangeMaster> {
public:
    static Rows GetOrderByDataList() { return sortedBy(&Row::OrderNum, everyRow()); }
};

}
