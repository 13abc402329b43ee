/*
 * Keeps the single manager and answers its calls without opening a bundle: LoadScene names the
 * asked scene as the only one, and MasterDataLoad gives a pair of default-made values.
 */
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

#include "Engine/Core/Static.h"

namespace Morvek {

namespace {
Static<AssetBundleManager> s_manager;
}

AssetBundleManager* AssetBundleManager::Instance() { return &*s_manager; }

Task<std::vector<std::string>> AssetBundleManager::LoadScene(std::string inSceneName, std::string, CancellationToken)
{
    co_return std::vector {inSceneName};
}

void AssetBundleManager::OnBeforeSceneStart(MorvekScene, CancellationToken) { }
Task<> AssetBundleManager::UnloadSceneAssetsAfterBundleLoad(CancellationToken) { return {}; }
void AssetBundleManager::ClearAllAssetBundle() { }

Task<std::pair<JsonValue, JsonValue>> AssetBundleManager::MasterDataLoad(std::string, CancellationToken)
{
    co_return std::pair<JsonValue, JsonValue>();
}

}
