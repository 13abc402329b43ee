#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

#include "Scripts/Common/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

Task<Ref<GameObject>> WalkEffectLoader::Load(std::string inPath, CancellationToken inToken)
{
    const Shared<AssetLoadController> loader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    loader->Register(inPath);
    co_await loader->Load(inToken);
    co_return loader->GetAsset<GameObject>(inPath);
}

void WalkEffectLoader::Unload(const std::string& inPath)
{
    if (!MorvekSceneManager::Instance())
        return; // the game is ending
    const Shared<AssetLoadController> loader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    loader->UnloadAsset(inPath);
    loader->UnloadUnusedAssetBundle();
}

}
