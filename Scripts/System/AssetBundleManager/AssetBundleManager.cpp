/*
 * Sets up the bundle system, brings the bundle files on the device up to date and fetches the
 * master data. Initialize builds the cache, progress, storage and manifest that the other steps
 * use, so it has to come before the downloads. A download pass asks the storage what is missing,
 * marks its share in a set that all passes see, and waits for bundles that another pass has
 * already marked. The instance, the key and the cancellation source of the running game live in
 * one static state, and ClearAllAssetBundle cancels that source to end the downloads of every
 * pass.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/Assets/LocalizeResourceManager.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManagerSP.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManagerWebGL.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUrlHelper.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleResourceLoader.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"

namespace Morvek {

namespace {

constexpr const char* TEMPORARY_CACHE_FOLDER = "TemporaryCache";

struct State {
    Shared<AssetBundleManager> instance;
    std::string assetEncryptKey;
    CancellationSource game; // the downloads of a game end with it, even those that nobody cancels
};
Static<State> s_state;

// Initialize and ClearAllUserDataBundles both build their storage on this path, so both work on
// the same files.
std::filesystem::path storageFolder()
{
    return PersistentFolder::Path() / AssetBundleManager::ASSETBUNDLE_CACHE_FOLDER;
}

// Bundles that one pass is downloading, for the others to see. However the download ends, nothing stays marked.
class DownloadMark {
public:
    // Keeps references only. The list must outlive the mark and stay unchanged meanwhile, because
    // the destructor unmarks exactly what the list holds at that time.
    DownloadMark(BundleInfoHashSet& ioDownloading, const BundleInfos& inMine)
        : m_downloading(ioDownloading), m_mine(inMine)
    {
        m_downloading.insert(m_mine.begin(), m_mine.end());
    }
    ~DownloadMark()
    {
        for (const Shared<AssetBundleInfo>& info : m_mine)
            m_downloading.erase(info);
    }
    // A copy would unmark the bundles at its own end, while the first mark's download is still
    // running.
    DownloadMark(const DownloadMark&) = delete;

private:
    BundleInfoHashSet& m_downloading;
    const BundleInfos& m_mine;
};

}

// The state owns the manager and callers get a bare pointer. On an unknown platform nothing is
// stored, so each call checks again and returns null.
AssetBundleManager* AssetBundleManager::Instance()
{
    if (!s_state->instance) {
        if (DeviceData::IsPlatformAndroid() || DeviceData::IsPlatformIOS())
            s_state->instance = Make<AssetBundleManagerSP>();
        else if (DeviceData::IsPlatformWebGL())
            s_state->instance = Make<AssetBundleManagerWebGL>();
    }
    return s_state->instance.Get();
}

const std::string& AssetBundleManager::AssetEncryptKey() { return s_state->assetEncryptKey; }
void AssetBundleManager::SetAssetEncryptKey(std::string inKey) { s_state->assetEncryptKey = std::move(inKey); }

// The progress exists from the start because FloatProgress reads it without a check; before
// Initialize it gives 0 / 1 = 0.
AssetBundleManager::AssetBundleManager() : m_progressClass(std::make_shared<AssetBundleManagerProgress>()) { }
AssetBundleManager::~AssetBundleManager() = default;

Shared<AssetBundleManifestInfo> AssetBundleManager::createManifestInfo() const
{
    return Make<AssetBundleManifestInfo>();
}

Task<> AssetBundleManager::Initialize(std::string inAssetBundleURL, CancellationToken inToken)
{
    MorvekAssetBundleHttp::CreateDownloaderFactory();
    AssetBundleUrlHelper::Initialize(inAssetBundleURL, AssetVer);
    Localization::ResourceManager().Factory().RegisterAssetLoader<MorvekAssetBundleResourceLoader>(
        AssetLoadType::AssetBundle);
    // On a repeated Initialize the old cache must let go of its bundles before it is replaced
    // below.
    if (m_loadedBundleCache)
        m_loadedBundleCache->UnloadAll();
    m_loadedBundleCache = Make<LoadedBundleCache>();
    m_progressClass = std::make_shared<AssetBundleManagerProgress>();
    m_garbageClass = GarbageManager::Instance();
    // A new counter instead of a reset: whoever still holds the old one can't change the count of
    // the new loads.
    m_loadingAssetCount = std::make_shared<int>(0);
    // The storage comes before the manifest, whose Initialize takes it. The always loaded bundles
    // come last, since their names are read from the manifest.
    m_storage = createStorageClass(storageFolder());
    m_manifest = createManifestInfo();
    co_await m_manifest->Initialize(m_storage, getExcludeBundlePrefixes(), inToken);

    const std::vector<std::string> alwaysLoaded = m_manifest->GetAlwaysLoadBundleInfos();
    co_await LoadAssetsAlwaysLoad(std::vector<Asset>(alwaysLoaded.begin(), alwaysLoaded.end()), inToken);
}

bool AssetBundleManager::doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const
{
    return !m_storage->IsAvailable(inInfo);
}

Task<> AssetBundleManager::loadingSceneAssetBundleLoad(BundleInfos inRecords, CancellationToken inToken,
                                                       ProgressCallback inProgressCallback)
{
    // The extra step is the deletion, which reports itself with ToNext. With 10 records the total
    // is 11: if none is missing, the download adds 10 and the deletion 1. The size has to be read
    // here, before the list is moved into the download.
    m_progressClass->StartProgress(int(inRecords.size()) + 1, std::move(inProgressCallback));
    std::vector<Task<>> passes;
    passes.push_back(deleteAssetBundleFiles(inToken));
    passes.push_back(downloadAssetBundles(std::move(inRecords), false, inToken));
    co_await WhenAll(std::move(passes));
    m_progressClass->Complete();
}

Task<> AssetBundleManager::deleteAssetBundleFiles(CancellationToken inToken)
{
    deleteOldAssetBundle();
    co_await m_storage->DeleteUnnecessaryAssetBundles(inToken);
    m_progressClass->ToNext();
}

// Removes TemporaryCache/AssetBundle only. The folder in use lies directly below the persistent
// folder and isn't touched.
void AssetBundleManager::deleteOldAssetBundle()
{
    AssetBundleUtil::DeleteDirectory(PersistentFolder::Path() / TEMPORARY_CACHE_FOLDER / ASSETBUNDLE_CACHE_FOLDER);
}

Task<> AssetBundleManager::downloadAssetBundles(BundleInfos inAssetBundleInfoList, bool inAllowLoadingIcon,
                                                CancellationToken inToken)
{
    const auto isRequired = [this](const auto& info) { return doesAssetBundleFileRequireDownload(*info); };
    BundleInfos mine;
    std::ranges::copy_if(inAssetBundleInfoList, std::back_inserter(mine), isRequired);
    // With nothing missing, the whole list counts as loaded at once, but only if a progress is
    // running, so that a pass outside of one doesn't move the bar.
    if (mine.empty()) {
        if (m_progressClass->IsStarted())
            m_progressClass->AddLoaded(int(inAssetBundleInfoList.size()));
        SaveUtill::Save();
        co_return;
    }
    // Splits what is missing. If A is stored, B is marked by another pass and C is neither, mine
    // goes from {B, C} to {C} and theirs becomes {B}.
    const auto isOnItsWay = [this](const auto& info) { return m_downloadingBundlesHashSet.contains(info); };
    BundleInfos theirs;
    std::ranges::copy_if(mine, std::back_inserter(theirs), isOnItsWay);
    std::erase_if(mine, isOnItsWay);
    // Taken before the first wait. ClearAllAssetBundle puts a new source in the state, so a token
    // read afterwards would belong to the next game and not show that this one has ended.
    const CancellationToken game = s_state->game.Token();
    const CancellationSource source {inToken, game};
    {
        // There is no co_await between the look at the set and this mark, so no other pass on the
        // same thread can claim these bundles in between. The bundles in theirs must be out of the
        // list by now, or the end of this block would remove the other pass's marks.
        const DownloadMark mark(m_downloadingBundlesHashSet, mine);
        std::optional<RequestSpinner> spinner;
        if (inAllowLoadingIcon)
            spinner.emplace();
        co_await MorvekAssetBundleHttp::DownloadAssetBundles(mine, m_storage, MAX_ASYNC_DOWNLOAD_COUNT, m_progressClass,
                                                             source.Token());
    }
    // The marks of a pass go together at its end, so a bundle that is already stored is no longer
    // waited for even if it is still marked.
    const auto isStillOnItsWay = [&] {
        return std::ranges::any_of(theirs, [&](const auto& info) { return isOnItsWay(info) && isRequired(info); });
    };
    if (isStillOnItsWay())
        co_await WaitUntil([&] { return !isStillOnItsWay(); });
    SaveUtill::Save();
    // Must come before the recursion, which reads the game token anew and would otherwise download
    // on behalf of the next game.
    game.ThrowIfCancelled();

    // The other pass may have been cancelled before it had them.
    std::erase_if(theirs, std::not_fn(isRequired));
    // The new pass sorts the rest again: it claims what nobody has marked and waits for what a
    // third pass has taken meanwhile.
    if (!theirs.empty() && !inToken.IsCancelled())
        co_await downloadAssetBundles(std::move(theirs), inAllowLoadingIcon, inToken);
}

Task<> AssetBundleManager::CacheAllClear(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    if (m_loadedBundleCache) {
        for (const auto& bundle : m_loadedBundleCache->GetStreamedBundles())
            bundle->Unload(false);
    }
    // Only a denied access and a missing folder end here, reported through onError, which does
    // nothing unless a subclass overrides it. Any other failure goes on to the caller unchanged.
    try {
        co_await m_storage->ClearAll(*m_progressClass, inToken, std::move(inProgressCallback));
    } catch (const FileError& failure) {
        const int code = ExceptionMessage::ErrorCodeFromException(std::current_exception());
        if (code != AssetBundleErrorCode::ACCESS_DENIED && code != AssetBundleErrorCode::FOLDER_MISSING)
            throw;
        onError(failure.what(), code);
    }
}

// Uses a storage and a progress of its own, so it needs no Initialize before it and leaves the
// manager's progress alone. Both live in the coroutine until the clearing is done.
Task<> AssetBundleManager::ClearAllUserDataBundles(CancellationToken inToken)
{
    const Shared<AssetBundleStorage> storage = createStorageClass(storageFolder());
    AssetBundleManagerProgress progress;
    co_await storage->ClearAll(progress, inToken, {});
}

void AssetBundleManager::ClearAllAssetBundle()
{
    // The new source is in place before the old one is cancelled, so whatever starts from here on
    // gets a token that is still live.
    std::exchange(s_state->game, {}).Cancel();
    m_garbageClass = nullptr;
    if (m_loadedBundleCache)
        m_loadedBundleCache->UnloadAll();
    AssetBundle::UnloadAll(true);
}

Task<std::pair<JsonValue, JsonValue>> AssetBundleManager::MasterDataLoad(std::string inMasterDataFileName,
                                                                         CancellationToken inToken)
{
    const auto files = std::make_shared<std::pair<JsonValue, JsonValue>>();
    // The first round fills the tables, the second the texts. Each parse is awaited before the
    // next round begins, so the two never write at the same time.
    for (const bool isTextMaster : {false, true}) {
        std::string text = co_await MorvekAssetBundleHttp::DownloadMasterDataAsync(
            getMasterURL(inMasterDataFileName, isTextMaster), inToken);
        if (text.empty())
            continue; // could not be had: an empty tree for whoever reads it
        // The worker shares ownership of the pair, which therefore stays valid for as long as the
        // parse runs.
        co_await RunOnWorker([files, isTextMaster, text = std::move(text)] {
            (isTextMaster ? files->second : files->first) = JsonValue::Parse(text);
        });
    }
    inToken.ThrowIfCancelled(); // or what is missing would count as a failure
    co_return std::move(*files);
}

// For the name "item" and version 5 the texts are at
// <StaticUrl>/d/<language>/t_item?v=5&time=<server time>, and the tables at the same address with
// m_item.
std::string AssetBundleManager::getMasterURL(const std::string& inMasterDataFileName, bool inIsTextMaster) const
{
    return Format("{}/d/{}/{}{}?v={}&time={}", RequestManager::Instance()->StaticUrl,
                  Localization::CurrentLanguageCode(), inIsTextMaster ? "t_" : "m_", inMasterDataFileName, AssetVer,
                  AssetBundleUrlHelper::ServerTimeText());
}

// Asks the manifest and not the storage: true means that a bundle lists the asset, not that it has
// been downloaded.
bool AssetBundleManager::AssetPathExists(const std::string& inAssetPath) const
{
    return !m_manifest->GetBundleNameFromAssetPath(AssetBundleUtil::ToFullAssetPath(inAssetPath)).empty();
}

}
