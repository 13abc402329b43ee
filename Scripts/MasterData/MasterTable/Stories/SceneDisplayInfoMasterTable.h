#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// How the list of scenes shows one before and after it is unlocked. The lists hold sword ids.
struct SceneDisplayInfoMaster {
    int SceneId;
    std::span<const int> AppearBefore, AppearAfter, AppearAdditional;
    std::string_view PlaceEpisode, PlaceField, PlaceCondition;
    std::span<const int> ImageBefore, ImageAfter;
    bool HideTitle;

    RECORD(SceneDisplayInfoMaster, SceneId, AppearBefore, AppearAfter, AppearAdditional, PlaceEpisode, PlaceField,
           PlaceCondition, ImageBefore, ImageAfter, HideTitle)
};

class SceneDisplayInfoMasterTable final : public AbstractMasterTable<SceneDisplayInfoMaster> {
public:
    static const Row* GetData(int inSceneId) { return firstOrException({{&Row::SceneId, inSceneId}}); }
};

}
