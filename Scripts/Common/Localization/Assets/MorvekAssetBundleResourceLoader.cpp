/*
 * Loads the asset at the loader's resource path through AssetBundleManager and returns what the
 * callback received.
 */
#include "Scripts/Common/Localization/Assets/MorvekAssetBundleResourceLoader.h"

#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

Task<Ref<Object>> MorvekAssetBundleResourceLoader::loadAsset()
{
    // Shared with the callback, so that its target lives as long as either needs it.
    const auto loaded = std::make_shared<Ref<Object>>();
    std::vector<Asset> assets {Asset(Parameters().resource_path, [loaded](Object* asset) { *loaded = asset; })};
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), {});
    co_return *loaded;
}

}
