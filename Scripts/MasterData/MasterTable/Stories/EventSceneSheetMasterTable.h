/*
 * Names the record book's sheets and finds their place in the table.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// One sheet of the record book for the scenes of one event.
struct EventSceneSheetMaster {
    int EventSceneSheetId;
    std::string_view Name;

    RECORD(EventSceneSheetMaster, EventSceneSheetId, Name)
};

class EventSceneSheetMasterTable final : public AbstractMasterTable<EventSceneSheetMaster> {
public:
    static std::string_view GetName(int inEventSceneSheetId)
    {
        const Row* const row = firstOrException({{&Row::EventSceneSheetId, inEventSceneSheetId}});
        // Without a row the name is empty, so callers need no null check.
        return row ? row->Name : "";
    }
    static std::span<const Row> GetAllData() { return all(); }
    // The position is found by searching for the id, so sheet ids need not be consecutive.
    static int GetSheetIndex(int inSheetId) { return indexOf({{&Row::EventSceneSheetId, inSheetId}}); }
};

}
