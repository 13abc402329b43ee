/*
 * Lists the scenes of each event sheet and counts them. Rows with OrderNum 0 are skipped by the
 * sorted list and by both counts, so totals agree with what is listed.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventSceneDetailMaster {
    int SceneId, EventSceneSheetId;
    std::string_view Name;
    int OrderNum; // 0 keeps the scene out of lists and counts
    int Place, Method;

    RECORD(EventSceneDetailMaster, SceneId, EventSceneSheetId, Name, OrderNum, Place, Method)
};

class EventSceneDetailMasterTable final : public AbstractMasterTable<EventSceneDetailMaster> {
public:
    static int GetMaxCount(int inEventSceneSheetId)
    {
        // Counting through the sorted list keeps one filter for both.
        return int(GetSortedEventSceneDetailMasterList(inEventSceneSheetId).size());
    }
    static Rows GetSortedEventSceneDetailMasterList(int inEventSceneSheetId)
    {
        return sortedBy(&Row::OrderNum, where([=](const Row& row) {
            return row.EventSceneSheetId == inEventSceneSheetId && row.OrderNum != 0;
        }));
    }
    static const Row* GetData(int inEventSceneSheetId, int inSceneId)
    {
        // OrderNum is not checked, so a scene kept out of the lists can still be found by its ids.
        return firstOrException({{&Row::EventSceneSheetId, inEventSceneSheetId}, {&Row::SceneId, inSceneId}});
    }
    static int GetAllSceneCount()
    {
        // Covers all sheets: rows with OrderNum 0, 1 and 2 count as 2.
        return int(std::ranges::count_if(all(), [](const Row& row) { return row.OrderNum != 0; }));
    }
};

}
