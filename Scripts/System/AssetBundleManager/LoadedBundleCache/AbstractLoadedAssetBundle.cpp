/*
 * Puts a check before each use of the engine's bundle, so that a bundle that is gone gives an
 * empty answer.
 */
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/AbstractLoadedAssetBundle.h"

namespace Morvek {

void AbstractLoadedAssetBundle::Unload(bool inUnloadAllObjects)
{
    if (m_assetBundle)
        m_assetBundle->Unload(inUnloadAllObjects);
}

std::vector<std::string> AbstractLoadedAssetBundle::GetAllScenePaths() const
{
    return m_assetBundle ? m_assetBundle->ScenePaths() : std::vector<std::string>();
}

Shared<AbstractLoadedAssetBundle> LoadedAssetBundle::Create(const std::filesystem::path& inAssetBundlePath)
{
    AssetBundle* const bundle = AssetBundle::Open(inAssetBundlePath);
    // Made with new inside the class because the constructor isn't public.
    return bundle ? new LoadedAssetBundle(*bundle) : nullptr;
}

}
