/*
 * Holds the scenes of the parallel past, found by SceneId or listed in OrderNum order.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ParallelPastSceneDetailMaster {
    int SceneId;
    std::string_view Name;
    int OrderNum, Type, Method;
    int DescriptionVisibleFlg; // 1 shows the description

    RECORD(ParallelPastSceneDetailMaster, SceneId, Name, OrderNum, Type, Method, DescriptionVisibleFlg)
};

class ParallelPastSceneDetailMasterTable final : public AbstractMasterTable<ParallelPastSceneDetailMaster> {
public:
    static const Row* GetMaxSceneId() { return lastOrException(); } // the last row, whatever its id
    static const Row* GetData(int inSceneId)
    {
        return firstOrException({{&Row::SceneId, inSceneId}}, "x.Scene_id == {0}");
    }
    // No row is filtered out, so scenes with OrderNum 0 are listed too, unlike in
    // EventSceneDetailMasterTable.
    static Rows GetSortedSceneMasterList() { return sortedBy(&Row::OrderNum, everyRow()); }
};

}
