#pragma once

#include "Engine/Data/JsonValue.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Routine.h"
#include "Scripts/Base/SceneData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManagerProgress.h"
#include "Scripts/System/AssetBundleManager/AssetEntry.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/BundleState.h"

namespace Morvek {

class AbstractLoadedAssetBundle;
class AssetBundleManifestInfo;
class AssetBundleStorage;
class AssetLoader;
class GarbageManager;
class LoadedBundleCache;

// The one way to every asset that is not built into the program. It knows the server's bundles, keeps them on the
// device, opens those that a screen needs and lets them go when the scene changes.
//
// A failure to load is shown to the player and doesn't come back: the load ends when its token is cancelled.
class AssetBundleManager : public Counted {
public:
    using ProgressCallback = AssetBundleManagerProgress::Callback;

    static constexpr const char* ASSETBUNDLE_CACHE_FOLDER = "AssetBundle";
    static constexpr int MAX_ASYNC_DOWNLOAD_COUNT = 3;
    static constexpr int ASSET_BUNDLE_LOAD_RETRY_COUNT = 3;
    static constexpr std::string_view AB_FONT_PREFIX = "fontmaterial-";
    static constexpr std::string_view AB_DYNAMIC_PREFIX = "fontmaterial-dynamic-";
    static constexpr std::string_view AB_DYNAMIC_EXTRA_SUFFIX = "-extra";
    static constexpr std::string_view FONT_MATERIAL_PATH = "Application/Fonts/Static/";

    // Made at first use. None on a platform that the game doesn't know.
    static AssetBundleManager* Instance();

    // From the login reply, before Initialize.
    std::string AssetVer;
    static const std::string& AssetEncryptKey();
    static void SetAssetEncryptKey(std::string inKey);

    // ---- Start-up and downloads.
    virtual Task<> Initialize(std::string inAssetBundleURL, CancellationToken inToken);
    // After the master data has been loaded: finds out which bundles are needed.
    virtual void PostMasterDataSettings() { }
    virtual Task<> DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback) = 0;
    virtual Task<> DownloadAllBundles(CancellationToken inToken, ProgressCallback inProgressCallback) = 0;
    // Bytes still to be downloaded: of the needed bundles, and of all.
    virtual std::pair<uint32_t, uint32_t> CalculateDownloadSize() const { return {0, 0}; }
    float FloatProgress() const { return m_progressClass->Progress(); }

    virtual Task<> CacheAllClear(CancellationToken inToken, ProgressCallback inProgressCallback);
    Task<> ClearAllUserDataBundles(CancellationToken inToken);
    void ClearAllAssetBundle();

    // The tables and the texts of the master data.
    Task<std::pair<JsonValue, JsonValue>> MasterDataLoad(std::string inMasterDataFileName, CancellationToken inToken);
    virtual bool AssetPathExists(const std::string& inAssetPath) const;

    // ---- Scenes.
    // Until no list of assets is loading any more: whoever is told of them needs what his scene has.
    Task<> WaitForLoads(CancellationToken inToken) const;
    // Lets go what the last but one scene needed, loads the scene's bundle and returns the names of all scenes in it.
    Task<std::vector<std::string>> LoadScene(std::string inSceneName, std::string inScenePath,
                                             CancellationToken inToken);
    virtual void OnBeforeSceneStart(MorvekScene inScene, CancellationToken inToken);
    // Lets go what only the previous scene needed.
    virtual Task<> UnloadSceneAssetsAfterBundleLoad(CancellationToken inToken);
    // The bundles of the current scene.
    std::vector<std::string> GetNewSceneList() const;

    // ---- Assets.
    // Into a map by short paths that must live until the task is done.
    virtual Task<> LoadAssetsAsync(std::vector<std::string> inAssetPathList, Borrowed<LoadedAssets> outAssetDic,
                                   CancellationToken inToken, std::shared_ptr<AssetLoader> inAssetLoader = {});
    Task<> LoadAssetsAsync(std::vector<Asset> inAssetList, CancellationToken inToken);
    // Those of bundles that stay for the whole run.
    Task<> LoadAssetsAlwaysLoad(std::vector<Asset> inAssetList, CancellationToken inToken);
    Routine LoadAssets(std::vector<Asset> inAssetList, CancellationToken inToken = {});
    Routine LoadAssets(std::vector<std::string> inAssetPathList, Borrowed<LoadedAssets> outAssetDic,
                       std::shared_ptr<AssetLoader> inAssetLoader = {}, CancellationToken inToken = {});
    // None when it is of another type.
    template<class T>
    Task<Ref<T>> LoadAsset(std::string inAssetPath, CancellationToken inToken)
    {
        const auto loaded = Make<ResultState<Ref<T>>>();
        loaded->result.emplace();
        loadAssetInto(std::move(inAssetPath), std::move(inToken), loaded, [result = &*loaded->result](Object* asset) {
            *result = dynamic_cast<T*>(asset);
        }).Forget();
        return Task<Ref<T>>(loaded);
    }
    const Observable<Unit>& OnAssetLoadCompleteAsObservable() const { return m_onAssetLoadCompleteSubject; }

    virtual void BundleListUnload(std::span<const std::string> inAssetFilePathList);
    // Which of these assets may go when these bundles, or the current ones, must stay.
    virtual std::vector<std::string>
    GetAssetsToUnloadFromAssetList(std::span<const Asset> inAssetList,
                                   std::span<const std::string> inKeepAssetBundles) const;
    std::vector<std::string> GetAssetsToUnloadFromAssetList(std::span<const Asset> inAssetList) const;
    // The asset's bundle and those that it needs.
    std::vector<std::string> GetAssociatedAssetBundles(const std::string& inAssetPath) const;

protected:
    AssetBundleManager();
    ~AssetBundleManager() override;

    virtual Shared<AssetBundleStorage> createStorageClass(std::filesystem::path inPath) const = 0;
    virtual Shared<AssetBundleManifestInfo> createManifestInfo() const;
    virtual std::vector<std::string> getExcludeBundlePrefixes() const { return {}; }
    virtual bool doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const;
    virtual void onError(std::string inMessage, int inCode) { }
    virtual void deleteOldAssetBundle();
    virtual std::string getMasterURL(const std::string& inMasterDataFileName, bool inIsTextMaster) const;

    // Downloads what these bundles still need, at most a few at a time, and waits for what others are downloading.
    Task<> downloadAssetBundles(BundleInfos inAssetBundleInfoList, bool inAllowLoadingIcon, CancellationToken inToken);
    Task<> loadingSceneAssetBundleLoad(BundleInfos inRecords, CancellationToken inToken,
                                       ProgressCallback inProgressCallback);

    // ---- Opening bundles.
    void getBundlesToLoad(const AssetEntry& inAssetEntry, BundleInfoSet& ioBundlesToLoad) const;
    BundleInfoSet getBundlesToLoad(const AssetEntrySet& inAssetEntryList) const;
    virtual Task<> downloadAndLoadAssetBundlesForAssetPaths(AssetEntrySet inAssetEntryList, CancellationToken inToken);
    Task<> downloadAndLoadBundlesWithRetry(BundleInfoSet inBundlesToLoad, CancellationToken inToken);
    Task<bool> loadAssetBundle(Shared<AssetBundleInfo> inAssetBundleInfo, bool inAllowRetry, CancellationToken inToken);

    // ---- Fonts. Characters that a font lacks come from two more bundles, which are always encrypted.
    void addDynamicFontAssetBundle(BundleInfoSet& ioLoadAssetBundleList) const;
    virtual void SetEncryptedFont(CancellationToken inToken);

    // The work of LoadAsset, whatever the type.
    virtual Task<> loadOne(AssetEntry inEntry, CancellationToken inToken, std::function<void(Object*)> inTake);
    virtual void validateBundleName(const AssetEntry& inEntry) const;
    virtual Object* loadAsset(const AssetEntry& inEntry) const;
    virtual void postProcessLoadedAssets(LoadedAssets& ioLoadedAssets) { }

    std::shared_ptr<AssetBundleManagerProgress> m_progressClass;
    Shared<AssetBundleStorage> m_storage;
    Shared<AssetBundleManifestInfo> m_manifest;

private:
    Task<> loadInto(std::shared_ptr<LoadedAssets> outAssetDic, std::vector<std::string> inAssetPathList,
                    CancellationToken inToken, std::shared_ptr<AssetLoader> inAssetLoader);
    Task<> loadAssetInto(std::string inAssetPath, CancellationToken inToken, Shared<TaskState> outTask,
                         std::function<void(Object*)> inTake);
    Task<> loadSceneBundles(AssetEntrySet inEntries, CancellationToken inToken);
    Task<> loadEntries(AssetEntrySet inEntries, Borrowed<LoadedAssets> outAssetDic, CancellationToken inToken);
    Task<BundleInfoSet> loadBundles(BundleInfoSet inBundles, bool inAllowRetry, CancellationToken inToken);
    Task<bool> isWholeBundle(std::filesystem::path inPath, bool inIsEncrypted) const;
    Task<bool> openBundle(Shared<AssetBundleInfo> inInfo, bool inAllowRetry, CancellationToken inToken,
                          std::shared_ptr<double> outTimeTaken);
    bool isOpen(const AssetBundleInfo& inInfo) const;
    bool areAllCurrent(const BundleInfoSet& inBundles) const;
    Shared<AbstractLoadedAssetBundle> findLoadedBundle(const std::string& inBundleName) const;
    void attachDynamicFont(const AbstractLoadedAssetBundle& inFontBundle, CancellationToken inToken);

    AssetEntry createAssetEntry(const std::string& inAssetPath, bool inIsLocalized) const;
    AssetEntrySet createAssetEntries(std::span<const std::string> inAssetPaths) const;
    void addSceneSpriteAtlasPaths(const std::string& inSceneName, AssetEntrySet& ioEntries) const;
    void loadAssetFromFilePathList(const AssetEntrySet& inAssetEntryList,
                                   const std::function<void(const AssetEntry&, Object*)>& inObjectCallBack,
                                   bool inDoGarbageCollection);
    Object* loadSingleAsset(const AssetEntry& inAssetEntry);
    Object* texture2DtoSprite(Object* inObj) const;
    Task<> makeCurrentBundlesOld(CancellationToken inToken);
    Task<> deleteAssetBundleFiles(CancellationToken inToken);
    void garbageCollection() const;

    // Counts a load from its beginning to its end, however it ends.
    class LoadScope;

    Ref<GarbageManager> m_garbageClass;
    std::shared_ptr<int> m_loadingAssetCount = std::make_shared<int>(0); // loads in progress
    BundleInfoHashSet m_downloadingBundlesHashSet;                       // by any pass, now
    Shared<LoadedBundleCache> m_loadedBundleCache;
    BundleState m_bundleState = BundleState::Current; // where assets are looked for first
    Subject<> m_onAssetLoadCompleteSubject;
};

}
