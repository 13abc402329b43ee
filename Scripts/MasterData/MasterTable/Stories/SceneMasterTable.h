#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// A short scene between swords that a sortie can unlock.
struct SceneMaster {
    int SceneId, EpisodeId, FieldId;
    std::span<const int> SwordIds;
    std::string_view Name;
    int Method, OrderNum;
    int Place; // where it plays then: 1 on the map, 2 at home

    RECORD(SceneMaster, SceneId, EpisodeId, FieldId, SwordIds, Name, Method, OrderNum, Place)
};

class SceneMasterTable final : public AbstractMasterTable<SceneMaster> {
public:
    static const Row* GetData(int inSceneId)
    {
        return firstOrException({{&Row::SceneId, inSceneId}}, "x.Scene_id == {0}");
    }
    static const Row* GetMaxSceneId() { return lastOrException(); } // the last row, whatever its id
    static Rows GetSortedSceneMasterList() { return sortedBy(&Row::OrderNum, everyRow()); }
};

}
