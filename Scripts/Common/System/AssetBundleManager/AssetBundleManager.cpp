#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(AssetBundleManager)

Task<std::vector<std::string>> AssetBundleManager::LoadScene(std::string inSceneName, std::string, CancellationToken)
{
    co_return std::vector {inSceneName};
}

Task<> AssetBundleManager::OnBeforeSceneStart(std::string, CancellationToken) { return {}; }
Task<> AssetBundleManager::UnloadSceneAssetsAfterBundleLoad(CancellationToken) { return {}; }
void AssetBundleManager::ClearAllAssetBundle() { }

}
