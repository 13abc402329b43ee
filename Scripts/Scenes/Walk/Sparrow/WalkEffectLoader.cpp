/*
 * Loads templates through the asset loader of the scene current at that moment and keeps it, so
 * that Unload returns them there, unless nothing was loaded or the loader is disposed.
 */
#include "Scripts/Scenes/Walk/Sparrow/WalkEffectLoader.h"

#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<Ref<GameObject>> WalkEffectLoader::Load(std::string inPath, CancellationToken inToken)
{
    m_assetLoader = MorvekSceneManager::Instance()->CurrentSceneAssetLoader();
    return m_assetLoader->LoadAsset<GameObject>(std::move(inPath), std::move(inToken));
}

void WalkEffectLoader::Unload(const std::string& inPath)
{
    if (!m_assetLoader || m_assetLoader->IsDisposed())
        return;
    m_assetLoader->UnloadAsset(inPath);
    m_assetLoader->UnloadUnusedAssetBundle();
}

}
