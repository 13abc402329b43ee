#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(AssetBundleManager)

Task<std::vector<std::string>> AssetBundleManager::LoadScene(std::string inSceneName, std::string, CancellationToken)
{
    co_return std::vector {inSceneName};
}

void AssetBundleManager::OnBeforeSceneStart(MorvekScene, CancellationToken) { }
Task<> AssetBundleManager::UnloadSceneAssetsAfterBundleLoad(CancellationToken) { return {}; }
void AssetBundleManager::ClearAllAssetBundle() { }

}
