#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Morvek {

// Templates of the sparrow, its egg and their effects. They stay loaded with the scene until they are given back.
class WalkEffectLoader {
public:
    Task<Ref<GameObject>> Load(std::string inPath, CancellationToken inToken);
    // Also the bundles that nobody uses any more. After the scene's end there is nothing left to give back.
    void Unload(const std::string& inPath);

private:
    Shared<AssetLoadController> m_assetLoader; // the scene's
};

}
