#pragma once

#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

namespace Morvek {

// Of browsers: files are called by the digest of their bundles' names, and the page clears its own store.
class AssetBundleStorageWebGL final : public AssetBundleStorage {
public:
    using AssetBundleStorage::AssetBundleStorage;
    using AssetBundleStorage::GetAssetBundleStorageName;
    std::string GetAssetBundleStorageName(const std::string& inBundleName) const override;
    Task<> ClearAll(Borrowed<AssetBundleManagerProgress> inProgress, CancellationToken inToken,
                    AssetBundleManagerProgress::Callback inProgressCallback) override;
};

}
