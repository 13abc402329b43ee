#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/System/SceneData.h"

namespace Morvek {

// The one asset bundle manager.
class AssetBundleManager {
public:
    static AssetBundleManager* Instance();

    // Brings the scene's bundle and returns the names of all scenes in it.
    Task<std::vector<std::string>> LoadScene(std::string inSceneName, std::string inScenePath,
                                             CancellationToken inToken);
    void OnBeforeSceneStart(MorvekScene inScene, CancellationToken inToken);
    // Lets go what only the previous scene needed.
    Task<> UnloadSceneAssetsAfterBundleLoad(CancellationToken inToken);
    void ClearAllAssetBundle();
    // The pair of master-data files: tables and texts. What could not be had is an empty tree.
    Task<std::pair<JsonValue, JsonValue>> MasterDataLoad(std::string inMasterDataFileName, CancellationToken inToken);
};

}
