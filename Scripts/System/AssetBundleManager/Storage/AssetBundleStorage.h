#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManagerProgress.h"
#include "Scripts/System/Errors/ExceptionMessage.h"

namespace Morvek {

// The downloaded bundles on the device. Beside each file a preference keeps the hash for which it was downloaded.
class AssetBundleStorage : public Counted {
public:
    using BundleDictionary = std::unordered_map<std::string, Shared<AssetBundleInfo>>;
    using Path = std::filesystem::path;

    explicit AssetBundleStorage(Path inStorageFolderPath);
    const Path& StorageFolderPath() const { return m_storageFolderPath; }

    // The name of the bundle's file, here and on the server.
    virtual std::string GetAssetBundleStorageName(const std::string& inBundleName) const;
    std::string GetAssetBundleStorageName(const AssetBundleInfo& inBundleInfo) const;
    Path GetAssetBundleStoragePath(const std::string& inBundleName) const;

    // Marks the bundles that are here and current, and notes the files that belong to none.
    void InitializeCacheStatus(const BundleDictionary& inBundleDic);
    virtual bool IsAvailable(const AssetBundleInfo& inBundleInfo) const;
    // To be called when the bundle's file is here, and whole.
    virtual void RegisterBundle(AssetBundleInfo& inBundleInfo);
    virtual Task<> DeleteUnnecessaryAssetBundles(CancellationToken inToken);
    virtual void DeleteCorruptedFile(AssetBundleInfo& inAssetBundleInfo);
    virtual Task<> ClearAll(Borrowed<AssetBundleManagerProgress> inProgress, CancellationToken inToken,
                            AssetBundleManagerProgress::Callback inProgressCallback) = 0;

    // What error reports tell about a bundle's file. Nothing without a bundle.
    ExceptionMessage::Entries GetAssetBundleExceptionInfo(const AssetBundleInfo* inInfo) const;

    // Where the manifest is kept, and which one that is.
    static constexpr const char* MANIFEST_COPY_NAME = "manifest";
    static constexpr const char* MANIFEST_HASH_KEY = "Manifest:Hash";

protected:
    // By the names of their files.
    BundleDictionary processDictionaryIfNeeded(const BundleDictionary& inBundleDic) const;
    virtual void onInitializeBundleCacheStatus(AssetBundleInfo& inBundleInfo, const Path& inFile) const { }

    std::vector<Path> listBundleFiles() const;
    void createStorageDirectory() const;
    void saveBundleHash(const AssetBundleInfo& inBundleInfo) const;
    std::optional<Hash128> getSavedBundleHash(const std::string& inBundleName) const;
    bool hasSavedBundleHash(const std::string& inBundleName) const;
    void deleteSavedBundleHash(const std::string& inBundleName) const;

private:
    Path m_storageFolderPath;
    std::vector<Path> m_filesToDeleteList;
};

}
