#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

Task<Ref<GameObject>> load(Shared<AssetLoadController> inLoader, std::string inPath, CancellationToken inToken)
{
    inLoader->Register(inPath);
    co_await inLoader->Load(std::move(inToken));
    co_return inLoader->GetAsset<GameObject>(inPath);
}

}

Task<Ref<GameObject>> WalkEffectLoader::Load(std::string inPath, CancellationToken inToken)
{
    m_assetLoader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    return load(m_assetLoader, std::move(inPath), std::move(inToken));
}

void WalkEffectLoader::Unload(const std::string& inPath)
{
    if (!m_assetLoader || m_assetLoader->IsDisposed())
        return;
    m_assetLoader->UnloadAsset(inPath);
    m_assetLoader->UnloadUnusedAssetBundle();
}

}
