/*
 * Gathers callbacks by path, so that a path requested several times is listed once and each
 * callback still gets the asset. The constructor fills the map and the list of paths; after
 * loading, ReturnAssetByCallback hands the results out.
 */
#include "Scripts/System/AssetBundleManager/AssetLoader.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

std::vector<Asset> toAssets(const OrderedMap<std::string, OnAssetLoaded>& inCallbacks)
{
    std::vector<Asset> assets;
    for (const auto& [path, callback] : inCallbacks)
        assets.emplace_back(path, callback);
    return assets;
}

}

AssetLoader::AssetLoader(const OrderedMap<std::string, OnAssetLoaded>& inCallbacks,
                         std::vector<std::string>& outAssetPathList)
    : AssetLoader(toAssets(inCallbacks), outAssetPathList)
{
}

AssetLoader::AssetLoader(std::span<const Asset> inAssetList, std::vector<std::string>& outAssetPathList)
{
    for (const Asset& asset : inAssetList) {
        // The entry is made even without a callback, so that the path still gets into the list.
        AssetReturner& returner = m_loadedCallbacksDict[asset.AssetPath];
        if (asset.AssetCallback)
            returner.push_back(asset.AssetCallback);
    }
    for (const auto& [path, returner] : m_loadedCallbacksDict) {
        AddOnce(outAssetPathList, path);
    }
}

void AssetLoader::ReturnAssetByCallback(const LoadedAssets& inAssetsDict) const
{
    for (const auto& [path, returner] : m_loadedCallbacksDict) {
        const auto asset = Find(inAssetsDict, path);
        // Those who wait for a path that isn't among the loaded assets aren't called.
        if (!asset)
            continue;
        for (const OnAssetLoaded& callback : returner)
            callback(asset->Get());
    }
}

}
