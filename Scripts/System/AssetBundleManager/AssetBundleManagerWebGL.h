/*
 * Declares the browser variant of the manager. It leaves CalculateDownloadSize and onError as the
 * base class has them, so the size is {0, 0} and the failures that CacheAllClear catches pass
 * without a report.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

// Of browsers, which load most bundles only when they are needed.
class AssetBundleManagerWebGL final : public AssetBundleManager {
public:
    void PostMasterDataSettings() override;
    Task<> DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback) override;
    // Starts no download and never calls the callback.
    Task<> DownloadAllBundles(CancellationToken, ProgressCallback) override { return {}; }

private:
    Shared<AssetBundleStorage> createStorageClass(std::filesystem::path inPath) const override;
    std::vector<std::string> getExcludeBundlePrefixes() const override;
    static std::vector<std::string> getIncludedAssetBundles();

    // Beginnings of names, as NeededBundles reads them.
    static constexpr std::string_view m_startLoadingNecessaryAssetBundleList[] = {"scenes-", "fontmaterial-",
                                                                                  "adv-effect-getsword"};
    static constexpr std::string_view m_swordAssetbundleNameList[] = {"s-{0}-icon"};
    // Goes to the manifest through getExcludeBundlePrefixes during Initialize, before the needed
    // list is built.
    static constexpr std::string_view m_startLoadingUselessAssetBundleList[] = {"sp-"};
};

}
