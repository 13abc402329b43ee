/*
 * Holds the exchange offers of the seasons, found singly by ExchangeId or listed whole for
 * display. RequirementId bears the name of the key by which
 * SeasonExchangeRequirementMasterTable::GetDataList picks its rows.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SeasonExchangeMaster {
    int ExchangeId, SeasonId, OrderNum;
    std::string_view Name, Description;
    int RequirementId, ItemType, ItemId, ItemNum;

    RECORD(SeasonExchangeMaster, ExchangeId, SeasonId, OrderNum, Name, Description, RequirementId, ItemType, ItemId,
           ItemNum)
};

class SeasonExchangeMasterTable final : public AbstractMasterTable<SeasonExchangeMaster> {
public:
    static const Row* GetData(int inExchangeId) { return firstOrException({{&Row::ExchangeId, inExchangeId}}); }
    /* Takes the rows of all seasons, sorted by OrderNum alone, so a caller that shows one season
       has to filter by SeasonId itself. */
    static Rows GetOrderByDataList() { return sortedBy(&Row::OrderNum, everyRow()); }
};

}
