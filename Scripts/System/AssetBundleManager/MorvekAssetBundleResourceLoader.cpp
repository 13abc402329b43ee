/*
 * Loads the asset at the resource path of the parameters through the AssetBundleManager and
 * returns what the callback stored.
 */
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleResourceLoader.h"

#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

Task<Ref<Object>> MorvekAssetBundleResourceLoader::loadAsset()
{
    // Shared with the callback, so the slot lives as long as either side holds it.
    const auto loaded = std::make_shared<Ref<Object>>();
    std::vector<Asset> assets {Asset(Parameters().resource_path, [loaded](Object* asset) { *loaded = asset; })};
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), {});
    co_return *loaded;
}

}
