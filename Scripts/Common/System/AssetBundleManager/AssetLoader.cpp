/*
 * Gathers wishes for assets so that a path asked for several times is loaded once and still
 * reaches all its callbacks. The constructor groups the callbacks by path and adds the paths to
 * the caller's list; once the assets are loaded, ReturnAssetByCallback hands them out.
 */
#include "Scripts/Common/System/AssetBundleManager/AssetLoader.h"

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
    std::unordered_map<std::string_view, size_t> positions;
    for (const Asset& asset : inAssetList) {
        // The position is the one a new entry would get. For the paths a, b, a the third finds
        // position 0 again, so there are two entries and the first has both callbacks.
        const auto [known, isNew] = positions.emplace(asset.AssetPath, m_returners.size());
        if (isNew)
            m_returners.push_back({asset.AssetPath, {}});
        if (asset.AssetCallback)
            m_returners[known->second].callbacks.push_back(asset.AssetCallback);
    }
    for (const AssetReturner& returner : m_returners) {
        // The list may already hold paths from elsewhere, so it is added to and kept free of
        // doubles.
        if (std::ranges::find(outAssetPathList, returner.assetPath) == outAssetPathList.end())
            outAssetPathList.push_back(returner.assetPath);
    }
}

void AssetLoader::ReturnAssetByCallback(const LoadedAssets& inAssetsDict) const
{
    for (const AssetReturner& returner : m_returners) {
        const auto asset = inAssetsDict.find(returner.assetPath);
        // A path that was not loaded is passed over, and its callbacks are not called.
        if (asset == inAssetsDict.end())
            continue;
        for (const OnAssetLoaded& callback : returner.callbacks)
            callback(asset->second.Get());
    }
}

}
