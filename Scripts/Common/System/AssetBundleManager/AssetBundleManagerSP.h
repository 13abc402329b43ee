/*
 * Declares the phone's answers to the questions that the shared manager leaves open: where bundles
 * are stored, which are left out, which are needed first and when a file must be fetched.
 */
#pragma once

#include "Scripts/Common/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

// Of phones.
class AssetBundleManagerSP final : public AssetBundleManager {
public:
    static constexpr std::string_view ASSETBUNDLE_SP_EXTENSION = AssetBundleConst::EXTENSION;

    // To be called before DownloadedNeededBundles, which loads the selection made here.
    void PostMasterDataSettings() override;
    Task<> DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback) override;
    Task<> DownloadAllBundles(CancellationToken inToken, ProgressCallback inProgressCallback) override;
    std::pair<uint32_t, uint32_t> CalculateDownloadSize() const override;

private:
    Shared<AssetBundleStorage> createStorageClass(std::filesystem::path inPath) const override;
    std::vector<std::string> getExcludeBundlePrefixes() const override;
    // Narrows the base class's answer: it can turn a yes into a no, but not a no into a yes.
    bool doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const override;
    void onError(std::string inMessage, int inCode) override;
};

}
