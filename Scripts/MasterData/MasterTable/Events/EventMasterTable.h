#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/MasterData/ItemColumn.h"
#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

// A time-limited event. Which one runs is the server's word: PlayerData.EventId.
struct EventMaster {
    int EventId;
    std::string_view Name;
    int FieldNum;
    int Type;                  // of EventConst
    int DeathFlag;             // not 0: swords can be lost
    std::string_view Duration; // as it is shown
    std::string_view Item;     // an ItemColumn
    std::string_view Settings; // the record of the event's type, one of EventSettings

    RECORD(EventMaster, EventId, Name, FieldNum, Type, DeathFlag, Duration, Item, Settings)
};

class EventMasterTable final : public AbstractMasterTable<EventMaster>, public EventSettings {
public:
    using ItemColumn = Morvek::ItemColumn;

    static const Row* GetData(); // the running event
    static const Row* GetData(int inEventId) { return firstOrException({{&Row::EventId, inEventId}}); }
    static int GetEventQuestType(); // of the running event, 0 for none
    static int GetSeason();         // the same; 0 for an event without seasons, too
    static ItemColumn::Items GetItem();

    // The running event's settings; empty ones when it has no row.
    template<class Column>
    static Column GetSettings()
    {
        const Row* const row = GetData();
        return row ? JsonColumn::Read<Column>(row->Settings) : Column();
    }
};

}
