#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

struct QuestMapAssets {
    // The path of a view below Assetbundle/Scenes/QuestMap, while that scene is the current one.
    static std::string Prefab(std::string_view inName);
    static std::string InEra(int inEpisodeId, std::string_view inName); // "Episode03/RoadMap3_1"

    // The copy of a loaded view that lies below the screen's fade, under the view's name; made at first use.
    static GameObject& Overlay(GameObject& inPrefab);
};

}
