/*
 * Replaces the three parts of the bundle system with versions in which most operations do nothing
 * and report that nothing is left to do. The manager creates its own storage and manifest through
 * two factory overrides, so the three belong together. Loading goes through loadOne, and the
 * existence of an asset is decided by the file on disk.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

// The bundle manager, its manifest and its storage for a game that would run from the project's loose files: nothing is
// downloaded, checked or let go. The game never makes them.
namespace Morvek {

class AssetBundleManagerDebug final : public AssetBundleManager {
public:
    bool AssetPathExists(const std::string& inAssetPath) const override;
    // The download methods return a finished task at once and do not call the progress callback.
    Task<> DownloadedNeededBundles(CancellationToken, ProgressCallback) override { return {}; }
    Task<> DownloadAllBundles(CancellationToken, ProgressCallback) override { return {}; }
    // Loose files have no bundle to release, so a caller such as the effect tool may unload its
    // paths here without effect.
    void BundleListUnload(std::span<const std::string>) override { }
    Task<> UnloadSceneAssetsAfterBundleLoad(CancellationToken) override { return {}; }
    std::vector<std::string> GetAssetsToUnloadFromAssetList(std::span<const Asset>,
                                                            std::span<const std::string>) const override
    {
        return {};
    }

private:
    Shared<AssetBundleStorage> createStorageClass(std::filesystem::path inPath) const override;
    Shared<AssetBundleManifestInfo> createManifestInfo() const override;
    // Does the whole loading of one asset by itself, which is why the bundle step and loadAsset
    // below can stay empty.
    Task<> loadOne(AssetEntry inEntry, CancellationToken inToken, std::function<void(Object*)> inTake) override;
    Task<> downloadAndLoadAssetBundlesForAssetPaths(AssetEntrySet, CancellationToken) override { return {}; }
    Object* loadAsset(const AssetEntry&) const override { return nullptr; }
    void validateBundleName(const AssetEntry&) const override { }
    void SetEncryptedFont(CancellationToken) override { }
};

// Describes a project without bundles: sizes are zero, and lists of bundles and dependencies are
// empty. Just the two lookups between paths and bundle names consult m_buildMap.
class AssetBundleManifestInfoDebug final : public AssetBundleManifestInfo {
public:
    Task<> Initialize(Shared<AssetBundleStorage> inStorage, std::vector<std::string>, CancellationToken) override;
    void InitializeNeccessaryBundles(std::span<const std::string>) override { }
    std::pair<uint32_t, uint32_t> GetDownloadSize() const override { return {0, 0}; }
    std::vector<std::string> GetAlwaysLoadBundleInfos() const override { return {}; }
    BundleInfos GetNeccessaryBundleInfos() const override { return {}; }
    std::string GetBundleNameFromAssetPath(const std::string& inAssetPath) const override;
    std::vector<std::string> GetAssetPaths(const std::string& inBundleName) const override;
    std::vector<std::string> GetDependencies(const std::string&) const override { return {}; }
    std::vector<std::string> GetDependencies(std::span<const std::string>) const override { return {}; }
    void AddLocalizedAssetDependencies(AssetEntrySet&) const override { }
    void AddLocalizedAssetDependencies(const std::string&, std::vector<AssetEntry>&) const override { }
    bool HasLocalizedResources(const std::string&) const override { return false; }

private:
    // Shared ownership, so the storage lives at least as long as this manifest holds it.
    Shared<AssetBundleStorage> m_storage;
    std::map<std::string, std::vector<std::string>> m_buildMap; // the paths of each bundle; nothing fills it
};

// Regards any bundle as present, and so has nothing to register or delete. The inherited
// constructor takes the folder path that createStorageClass passes on.
class AssetBundleStorageDebug final : public AssetBundleStorage {
public:
    using AssetBundleStorage::AssetBundleStorage;

    bool IsAvailable(const AssetBundleInfo&) const override { return true; }
    void RegisterBundle(AssetBundleInfo&) override { }
    Task<> DeleteUnnecessaryAssetBundles(CancellationToken) override { return {}; }
    void DeleteCorruptedFile(AssetBundleInfo&) override { }
    Task<> ClearAll(Borrowed<AssetBundleManagerProgress>, CancellationToken,
                    AssetBundleManagerProgress::Callback) override
    {
        return {};
    }
};

}
