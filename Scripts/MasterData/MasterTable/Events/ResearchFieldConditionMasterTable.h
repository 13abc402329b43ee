/*
 * Holds condition rows grouped by type and progress status, each with a place and its location,
 * time, weather and equipment values.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ResearchFieldConditionMaster {
    int Type, ProgressStatus, Order;
    std::string_view Place;
    /* Spans do not own their numbers, so the storage behind them must outlive the row. */
    std::span<const int> Location, Time, Weather, Horse;
    std::string_view SwordType, EquipType;

    RECORD(ResearchFieldConditionMaster, Type, ProgressStatus, Order, Place, Location, Time, Weather, Horse, SwordType,
           EquipType)
};

class ResearchFieldConditionMasterTable final : public AbstractMasterTable<ResearchFieldConditionMaster> {
public:
    static Rows GetDataList(int inType, int inProgressStatus)
    {
        /* Both values must match, and no sorting by Order is done here. */
        return where({{&Row::Type, inType}, {&Row::ProgressStatus, inProgressStatus}});
    }
};

}
