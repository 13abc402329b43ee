#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestData.h"
#include "Scripts/System/AssetBundleManager/AssetEntry.h"

namespace Morvek {

class AssetBundleStorage;

// The server's catalogue of all bundles: what each holds and needs. Names and paths that it doesn't know give nothing.
class AssetBundleManifestInfo : public Counted {
public:
    // Fetches the manifest, or reads its copy when that is current. Bundles with an excluded prefix are left out.
    virtual Task<> Initialize(Shared<AssetBundleStorage> inStorage, std::vector<std::string> inExcludeList,
                              CancellationToken inToken);
    virtual void InitializeNeccessaryBundles(std::span<const std::string> inNeccessaryBundlePrefixes);

    // Bytes still to be downloaded: of the needed bundles, and of all.
    virtual std::pair<uint32_t, uint32_t> GetDownloadSize() const;
    // Every ordinary bundle, in the manifest's order.
    const BundleInfos& AssetBundleInfoList() const { return m_assetBundles; }
    virtual std::vector<std::string> GetAlwaysLoadBundleInfos() const; // paths of their assets
    virtual BundleInfos GetNeccessaryBundleInfos() const;

    virtual std::string GetBundleNameFromAssetPath(const std::string& inAssetPath) const;
    virtual std::vector<std::string> GetAssetPaths(const std::string& inBundleName) const;
    virtual Shared<AssetBundleInfo> GetAssetBundleInfo(const std::string& inBundleName) const;
    virtual std::vector<std::string> GetDependencies(const std::string& inBundleName) const;
    virtual std::vector<std::string> GetDependencies(std::span<const std::string> inBundleNames) const;
    // The names themselves first, each once.
    std::vector<std::string> GetBundlesWithDependencies(std::span<const std::string> inBundleNames) const;

    // What differs by language and is shown by these assets, in the current language.
    virtual void AddLocalizedAssetDependencies(AssetEntrySet& ioAssetEntries) const;
    virtual void AddLocalizedAssetDependencies(const std::string& inAssetFullPath,
                                               std::vector<AssetEntry>& outResourcePaths) const;
    virtual bool HasLocalizedResources(const std::string& inAssetFullPath) const;

private:
    void take(AssetBundleManifestData inData, std::span<const std::string> inExcludeList);
    BundleInfos index(std::vector<RAssetBundle> inRecords, std::span<const std::string> inExcludeList);

    BundleInfos m_assetBundles;
    BundleInfos m_alwaysLoadAssetBundlesList;
    LocalizedAssetDatabase m_localizedAssetDatabase;
    std::unordered_map<std::string, Shared<AssetBundleInfo>> m_assetBundleInfoDic;
    std::unordered_map<std::string, std::string> m_assetPathToAssetBundleDic;
    Shared<AssetBundleStorage> m_storage;
};

}
