/*
 * Declares the storage for phones, which keeps the base class's file names and adds a check of
 * each known file at the start and a way to clear the folder.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

namespace Morvek {

// Of phones: files are called after their bundles.
class AssetBundleStorageSP final : public AssetBundleStorage {
public:
    using AssetBundleStorage::AssetBundleStorage;
    Task<> ClearAll(Borrowed<AssetBundleManagerProgress> inProgress, CancellationToken inToken,
                    AssetBundleManagerProgress::Callback inProgressCallback) override;

private:
    void onInitializeBundleCacheStatus(AssetBundleInfo& inBundleInfo, const Path& inFile) const override;
};

}
