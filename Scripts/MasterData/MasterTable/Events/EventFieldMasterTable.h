/*
 * Holds the fields of events with their difficulty, items and limits. A field is looked up by
 * EventId and EventFieldId together, and the methods take the first of these from the player's
 * data.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/ItemColumn.h"

namespace Morvek {

struct EventFieldMaster {
    int EventId, EventFieldId;
    std::string_view Name, SubName, Description;
    int Difficulty;
    std::string_view Item; // an ItemColumn
    int LimitLevel, Fatigue;

    RECORD(EventFieldMaster, EventId, EventFieldId, Name, SubName, Description, Difficulty, Item, LimitLevel, Fatigue)
};

class EventFieldMasterTable final : public AbstractMasterTable<EventFieldMaster> {
public:
    using ItemColumn = Morvek::ItemColumn;

    // Each of these asks for fields of the running event.
    static const Row* GetData(int inEventFieldId);
    // The outer list is for the fields, the inner one for the items of one field. The definitions
    // write this type as ItemColumn::Items, so the two must stay the same type.
    static std::vector<std::vector<ItemColumn::Param>> GetItemList();
    static std::vector<ItemColumn::Param> GetItem(int inEventFieldId);
};

}
