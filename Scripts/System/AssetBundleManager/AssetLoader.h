#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

// Who waits for which path while a list of assets is loading.
class AssetLoader {
public:
    // Adds each path once to the list of what is to be loaded.
    AssetLoader(std::span<const Asset> inAssetList, std::vector<std::string>& outAssetPathList);
    AssetLoader(const OrderedMap<std::string, OnAssetLoaded>& inCallbacks, std::vector<std::string>& outAssetPathList);

    void ReturnAssetByCallback(const LoadedAssets& inAssetsDict) const;
    void Clear() { m_loadedCallbacksDict.Clear(); }

private:
    using AssetReturner = std::vector<OnAssetLoaded>; // all who wait for one path

    OrderedMap<std::string, AssetReturner> m_loadedCallbacksDict;
};

}
