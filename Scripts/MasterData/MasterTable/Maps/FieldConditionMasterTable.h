/*
 * Holds the conditions of event fields and layers, selected by event type and season.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct FieldConditionMaster {
    int Type;    // of the event
    int SubType; // the season of a battle series, else 0
    int FieldId, LayerId, Order;
    std::string_view Place;
    std::span<const int> Location, Time, Weather, Horse;
    std::string_view SwordType, EquipType;

    RECORD(FieldConditionMaster, Type, SubType, FieldId, LayerId, Order, Place, Location, Time, Weather, Horse,
           SwordType, EquipType)
};

class FieldConditionMasterTable final : public AbstractMasterTable<FieldConditionMaster> {
public:
    // Pass 0 as the sub-type for an event without seasons. The match is exact, so asking for
    // season 3 leaves out the rows with 0.
    static Rows GetDataList(int inType, int inSubType)
    {
        return where({{&Row::Type, inType}, {&Row::SubType, inSubType}});
    }
};

}
