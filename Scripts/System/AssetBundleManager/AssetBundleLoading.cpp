/*
 * Turns asset entries into open bundles in the cache. Entries become a set of bundles with their
 * dependencies and font companions; the set is downloaded, its closed files are checked on
 * workers, and then the bundles are opened one after another. There are up to two rounds: a bundle
 * that won't open in the first has its file deleted and is fetched again in the second, where
 * another failure throws. Results of the early checks travel through s_wholeFiles to
 * isWholeBundle, which uses each of them once.
 */
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/SideBySide.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/EncryptedLoadedAssetBundle.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"
#include "Scripts/System/Storage/SeekableAesStream.h"
#include "Scripts/System/Transport/MorvekWebData.h"

// How the manager gets from wishes for assets to open bundles.
namespace Morvek {

namespace {

constexpr double PAUSE_BETWEEN_TRIES = 0.2;

// A bundle did not open, and could not be fetched again.
class LoadTimeout final : public std::runtime_error {
public:
    LoadTimeout() : std::runtime_error("アセットバンドルの読み込みタイムアウト") { }
};

// None when the file is no bundle.
Shared<AbstractLoadedAssetBundle> open(const AssetBundleInfo& inInfo, const std::filesystem::path& inPath)
{
    return inInfo.IsEncrypted() ? EncryptedLoadedAssetBundle::Create(inPath, AssetBundleManager::AssetEncryptKey())
                                : LoadedAssetBundle::Create(inPath);
}

// A frame has no time to read all of a large file: a worker runs this.
struct FileCheck {
    std::filesystem::path path;
    bool isEncrypted = false;
    // Fetched when the check is made, not when the worker runs it, so the worker needs nothing but
    // this struct.
    std::string key = AssetBundleManager::AssetEncryptKey();
    // Stays false when Run throws, so a file that can't be read counts as not whole.
    bool isWhole = false;

    void Run()
    {
        // An encrypted file is read through its decrypting stream, so both kinds get the same
        // test.
        isWhole = isEncrypted ? AssetBundle::IsWhole(EncryptedLoadedAssetBundle::OpenStream(path, key))
                              : AssetBundle::IsWhole(std::make_shared<FileStream>(path));
    }
};

void tryToRun(FileCheck& ioCheck)
{
    try {
        ioCheck.Run();
    } catch (const FileError&) {
        // isWholeBundle checks it again when its turn comes, and reports what is wrong.
    }
}

// Found whole by a load that is about to open them.
Static<std::set<std::filesystem::path>> s_wholeFiles;

// Without its damaged file, a bundle is downloaded again. False when the file can't be deleted.
bool deleteDamaged(AssetBundleInfo& inInfo, AssetBundleStorage& ioStorage)
{
    try {
        ioStorage.DeleteCorruptedFile(inInfo);
        return true;
    } catch (const FileError&) {
        return false;
    }
}

}

void AssetBundleManager::getBundlesToLoad(const AssetEntry& inAssetEntry, BundleInfoSet& ioBundlesToLoad) const
{
    // An entry without a bundle ends the whole request with an exception before anything is
    // downloaded.
    if (inAssetEntry.BundleName.empty())
        throw ExceptionMessage::CreateCustom(AssetBundleErrorCode::ASSET_IN_NO_BUNDLE, "AssetBundleManager",
                                             inAssetEntry.AssetFullPath)
            .AsAssetBundleException();
    for (const std::string& name : m_manifest->GetBundlesWithDependencies({&inAssetEntry.BundleName, 1})) {
        // Names that the manifest doesn't know are skipped without an error.
        if (const Shared<AssetBundleInfo> info = m_manifest->GetAssetBundleInfo(name))
            ioBundlesToLoad.Add(info);
    }
}

BundleInfoSet AssetBundleManager::getBundlesToLoad(const AssetEntrySet& inAssetEntryList) const
{
    // One set gathers the bundles of all entries, so a dependency that several of them share is
    // loaded once.
    BundleInfoSet bundles;
    for (const AssetEntry& entry : inAssetEntryList)
        getBundlesToLoad(entry, bundles);
    return bundles;
}

Task<> AssetBundleManager::downloadAndLoadAssetBundlesForAssetPaths(AssetEntrySet inAssetEntryList,
                                                                    CancellationToken inToken)
{
    BundleInfoSet bundles = getBundlesToLoad(inAssetEntryList);
    // This must come before the download, or SetEncryptedFont would find no files for the dynamic
    // fonts.
    addDynamicFontAssetBundle(bundles);
    co_await downloadAndLoadBundlesWithRetry(std::move(bundles), inToken);
}

// The set is taken by value because the coroutine outlives the call that starts it, and a
// reference could dangle after the first wait.
Task<> AssetBundleManager::downloadAndLoadBundlesWithRetry(BundleInfoSet inBundlesToLoad, CancellationToken inToken)
{
    // In this round a bundle that won't open is returned, not thrown. Failures while reading files
    // still throw at once.
    const BundleInfoSet failed = co_await loadBundles(std::move(inBundlesToLoad), true, inToken);
    if (!failed.IsEmpty() && !inToken.IsCancelled())
        co_await loadBundles(failed, false, inToken);
}

// Returns those that failed.
Task<BundleInfoSet> AssetBundleManager::loadBundles(BundleInfoSet inBundles, bool inAllowRetry,
                                                    CancellationToken inToken)
{
    BundleInfoSet failed;
    if (inBundles.IsEmpty())
        co_return failed;
    co_await downloadAssetBundles(inBundles.Elements(), true, inToken);
    // Files are checked side by side: in a row, each would wait a frame for its worker on a slow device.
    const auto checks = std::make_shared<std::vector<FileCheck>>();
    for (const Shared<AssetBundleInfo>& info : inBundles) {
        const std::string& name = info->AssetBundleName();
        // Bundles that are open, or still open from before, need no reading, and files that are
        // not on the device can't be read yet; openBundle waits for those.
        if (!isOpen(*info) && !m_loadedBundleCache->IsBundleLoaded(name, BundleState::Old)
            && m_storage->IsAvailable(*info))
            checks->push_back({m_storage->GetAssetBundleStoragePath(name), info->IsEncrypted()});
    }
    // The lambda holds the vector too, so it lives as long as a worker may use it. Each worker
    // writes only to its own element, and the vector doesn't change its size meanwhile, so no lock
    // is needed.
    co_await RunSideBySide(checks->size(), [checks](size_t index) { tryToRun((*checks)[index]); });
    for (const FileCheck& check : *checks) {
        // The shared set is filled here and not by the workers, so it needs no lock either.
        if (check.isWhole)
            s_wholeFiles->insert(check.path);
    }
    // Results that were not used are dropped on every way out, exceptions included. If one stayed,
    // a later load would take a file for whole that has been replaced or damaged since.
    const Finally forget([checks] {
        for (const FileCheck& check : *checks)
            s_wholeFiles->erase(check.path);
    });
    for (const Shared<AssetBundleInfo>& info : inBundles) {
        inToken.ThrowIfCancelled();
        // False puts the bundle into the next round; an exception leaves the loop, and the bundles
        // behind it are not opened.
        if (!co_await loadAssetBundle(info, inAllowRetry, inToken))
            failed.Add(info);
    }
    co_return failed;
}

bool AssetBundleManager::isOpen(const AssetBundleInfo& inInfo) const
{
    // A bundle in the Old state doesn't count as open here; EnsureCurrentBundle has to be asked
    // for it first.
    return m_loadedBundleCache->IsBundleLoaded(inInfo.AssetBundleName(), BundleState::Current)
        || m_loadedBundleCache->IsBundleLoaded(inInfo.AssetBundleName(), BundleState::AlwaysLoad);
}

bool AssetBundleManager::areAllCurrent(const BundleInfoSet& inBundles) const
{
    // True for an empty set. A dynamic font bundle counts as closed until SetEncryptedFont has
    // opened it.
    return std::ranges::all_of(inBundles, [this](const auto& info) { return isOpen(*info); });
}

Task<bool> AssetBundleManager::loadAssetBundle(Shared<AssetBundleInfo> inAssetBundleInfo, bool inAllowRetry,
                                               CancellationToken inToken)
{
    // Shared with openBundle so that the time is still known after it has thrown. It covers the
    // wait for the file, not the tries to open it, and stays 0 when the failure comes earlier.
    const auto timeTaken = std::make_shared<double>(0);
    std::exception_ptr failure;
    // The three kinds of failure below become one AssetBundleException with the path, the time and
    // the state of the storage. Other exceptions pass through unchanged.
    try {
        co_return co_await openBundle(inAssetBundleInfo, inAllowRetry, inToken, timeTaken);
    } catch (const FileError&) {
        failure = std::current_exception();
    } catch (const EmptyReference&) {
        failure = std::current_exception();
    } catch (const LoadTimeout&) {
        failure = std::current_exception();
    }
    ExceptionMessage message = ExceptionMessage::CreateCustom(AssetBundleErrorCode::BUNDLE_NOT_OPENED,
                                                              "AssetBundleManager", DescribeFailure(failure));
    message.Add("assetBundlePath", m_storage->GetAssetBundleStoragePath(inAssetBundleInfo->AssetBundleName()).native())
        .Add("TimeTaken", std::to_string(*timeTaken))
        .Add("inAllowRetry", inAllowRetry);
    throw message.AddRange(m_storage->GetAssetBundleExceptionInfo(inAssetBundleInfo.Get())).AsAssetBundleException();
}

Task<bool> AssetBundleManager::isWholeBundle(std::filesystem::path inPath, bool inIsEncrypted) const
{
    // Erasing uses the result up: the first try after an early check reads nothing, but if the
    // bundle then fails to open, the next try reads the file again.
    if (s_wholeFiles->erase(inPath))
        co_return true;
    // The worker's lambda shares the check, so it stays valid even if this coroutine ends first.
    const auto check = std::make_shared<FileCheck>(FileCheck {inPath, inIsEncrypted});
    try {
        co_await RunOnWorker([check] { check->Run(); });
    } catch (const FileError& failure) {
        // A missing file gives false, which leads to another try. Other failures go on to
        // loadAssetBundle.
        if (!failure.IsMissing()) // another load may have thrown it away as damaged
            throw;
    }
    co_return check->isWhole;
}

Task<bool> AssetBundleManager::openBundle(Shared<AssetBundleInfo> inInfo, bool inAllowRetry, CancellationToken inToken,
                                          std::shared_ptr<double> outTimeTaken)
{
    const std::string& name = inInfo->AssetBundleName();
    // EnsureCurrentBundle comes first so that a bundle from the previous scene is used again;
    // isOpen adds those that are always loaded. It is asked again after waiting, because other
    // loads run in the meantime.
    const auto isThere = [&] { return m_loadedBundleCache->EnsureCurrentBundle(name) || isOpen(*inInfo); };
    if (isThere())
        co_return true;

    // Another load may still be downloading it.
    const double start = Time::Now();
    bool isMissing = false;
    if (!m_storage->IsAvailable(*inInfo)) {
        CancellationSource source {inToken};
        // True when the time runs out before the file appears. All tries are then skipped, and the
        // bundle is handled like a damaged one.
        isMissing = co_await TimeoutWithErrorExceptions(
            WaitUntil([&] { return m_storage->IsAvailable(*inInfo); }, source.Token()),
            MorvekWebData::FILE_CHECK_TIMEOUT, {}, &source);
        // Without this check, a wait that ended by cancellation could be taken for a missing file
        // and lead to its deletion below.
        inToken.ThrowIfCancelled();
    }
    *outTimeTaken = Time::Now() - start;

    const std::filesystem::path path = m_storage->GetAssetBundleStoragePath(name);
    for (int tries = 0; !isMissing && tries < ASSET_BUNDLE_LOAD_RETRY_COUNT; ++tries) {
        const bool isWhole = co_await isWholeBundle(path, inInfo->IsEncrypted());
        inToken.ThrowIfCancelled();
        // The check of the file may have taken several frames. Without asking again, the same
        // bundle could be opened and added to the cache twice.
        if (isThere())
            co_return true; // another load has opened it
        // Success here means only that the file is whole; the bundle is not in the cache. A
        // damaged one goes through the tries and the deletion like any other.
        if (isWhole && name.starts_with(AB_DYNAMIC_PREFIX))
            co_return true; // SetEncryptedFont opens it
        // A file that is not whole is never opened. It and a file that gives no bundle both lead
        // to the pause and the next try.
        if (const auto bundle = isWhole ? open(*inInfo, path) : nullptr) {
            m_loadedBundleCache->Add(name, bundle, inInfo->IsAlwaysLoad);
            co_return true;
        }
        // The pause follows the last try too, so a bundle that never opens costs one pause for
        // each of the ASSET_BUNDLE_LOAD_RETRY_COUNT tries.
        co_await Delay(PAUSE_BETWEEN_TRIES);
    }

    // The deletion comes first in the condition, so it is attempted in the last round as well, and
    // a later load can start with a new download. Only a deleted file with a retry allowed returns
    // false; in the other cases another round would not help or is not permitted.
    if (!deleteDamaged(*inInfo, *m_storage) || !inAllowRetry)
        throw LoadTimeout();
    co_return false;
}

}
