/*
 * Holds the seasons, looked up by SeasonId. The three dates and ItemList stay as the table's text
 * here, and whoever reads them does the parsing.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SeasonMaster {
    int SeasonId;
    std::string_view Name, ItemList;
    int ImageId;
    std::string_view StartAt, EndAt, ExchangeEndAt;

    RECORD(SeasonMaster, SeasonId, Name, ItemList, ImageId, StartAt, EndAt, ExchangeEndAt)
};

class SeasonMasterTable final : public AbstractMasterTable<SeasonMaster> {
public:
    static const Row* GetData(int inSeasonId) { return firstOrException({{&Row::SeasonId, inSeasonId}}); }
};

}
