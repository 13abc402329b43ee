/*
 * Lists the items an exchange requires, one to a row, so an exchange can have several. Without a
 * match the list is empty.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ExchangeRequirementMaster {
    int ExchangeId, ItemType, ItemId, ItemNum;

    RECORD(ExchangeRequirementMaster, ExchangeId, ItemType, ItemId, ItemNum)
};

class ExchangeRequirementMasterTable final : public AbstractMasterTable<ExchangeRequirementMaster> {
public:
    static Rows GetData(int inExchangeId) { return where({{&Row::ExchangeId, inExchangeId}}); }
};

}
