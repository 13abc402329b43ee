/*
 * Reads scenes and assets out of asset bundles and unloads the bundles that are no longer needed.
 * A request turns paths into entries, adds their localized dependencies, gets the bundles loaded,
 * prepares the paths and only then reads the assets one by one, turning pictures into sprites.
 * Loads for scenes and lists raise a shared count, and the steps that retire or unload a scene's
 * bundles wait for it to fall to zero. On a scene change the current bundles become old, and the
 * old ones go later, except those that the new scene still needs.
 */
#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/AssetLoader.h"
#include "Scripts/System/AssetBundleManager/HeldException.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

// How the manager reads assets from open bundles, and which bundles it lets go.
namespace Morvek {

namespace {

// Failures of bundles and of the client are shown to the player; then this never comes back but by cancellation.
Task<> endAtErrorPopup(Task<> inWork, CancellationToken inToken)
{
    // A handler cannot contain co_await, so the failure is held here and shown after the try
    // block. Exceptions of other kinds, such as cancellation, pass straight through to the caller.
    std::shared_ptr<const MorvekException> failure;
    try {
        co_await inWork;
    } catch (const AssetBundleException& caught) {
        failure = HoldException(caught);
    } catch (const ClientException& caught) {
        failure = HoldException(caught);
    }
    if (failure)
        co_await ExceptionSender::ThrowAsync(failure, inToken);
}

void add(LoadedAssets& ioAssetDic, const std::string& inShortPath, Object* inAsset)
{
    // emplace leaves an existing entry alone and reports false, so a second asset under the same
    // short path throws instead of replacing the first.
    if (!ioAssetDic.emplace(inShortPath, inAsset).second)
        throw std::invalid_argument(Format("{} is loaded into this map already", inShortPath));
}

std::vector<std::string> fullPathsOf(const AssetEntrySet& inEntries)
{
    std::vector<std::string> paths;
    for (const AssetEntry& entry : inEntries)
        paths.push_back(entry.AssetFullPath);
    return paths;
}

}

class AssetBundleManager::LoadScope {
public:
    // Keeps its own share of the counter, so the destructor lowers the same one that was raised
    // here, even if the manager has taken a new one since. Held in a coroutine, it spans the waits
    // and also ends on an exception.
    explicit LoadScope(const AssetBundleManager& inManager) : m_count(inManager.m_loadingAssetCount) { ++*m_count; }
    ~LoadScope() { --*m_count; }
    LoadScope(const LoadScope&) = delete;

private:
    std::shared_ptr<int> m_count; // a new start of the manager counts anew
};

// The short path is derived from the full one, not taken from the caller, so map keys have one
// form. The bundle name can be empty for an asset in no bundle; that is rejected only when the
// asset is read, in validateBundleName.
AssetEntry AssetBundleManager::createAssetEntry(const std::string& inAssetPath, bool inIsLocalized) const
{
    AssetEntry entry {.AssetFullPath = AssetBundleUtil::ToFullAssetPath(inAssetPath)};
    entry.AssetShortPath = AssetBundleUtil::ToShortAssetPath(entry.AssetFullPath);
    entry.BundleName = m_manifest->GetBundleNameFromAssetPath(entry.AssetFullPath);
    entry.IsLocalized = inIsLocalized || LocalizePathUtil::IsLocalizedBundleName(entry.BundleName);
    return entry;
}

AssetEntrySet AssetBundleManager::createAssetEntries(std::span<const std::string> inAssetPaths) const
{
    AssetEntrySet entries;
    for (const std::string& path : inAssetPaths)
        entries.Add(createAssetEntry(path, false));
    return entries;
}

// ---- Scenes

Task<> AssetBundleManager::WaitForLoads(CancellationToken inToken) const
{
    if (*m_loadingAssetCount > 0)
        co_await WaitUntil([this] { return *m_loadingAssetCount <= 0; }, inToken);
}

Task<> AssetBundleManager::makeCurrentBundlesOld(CancellationToken inToken)
{
    // Running loads come first: they look for their bundles among the current ones and would lose
    // them if these turned old halfway.
    co_await WaitForLoads(inToken);
    m_loadedBundleCache->MakeBundlesOld();
    garbageCollection();
}

void AssetBundleManager::addSceneSpriteAtlasPaths(const std::string& inSceneName, AssetEntrySet& ioEntries) const
{
    // The scene "Home", for example, takes the paths of "atlas-home" and "ja-atlas-home". The
    // second group is marked as localized whatever its bundle names say.
    const std::string atlas = "atlas-" + StringExtensions::ToLower(inSceneName);
    for (const std::string& path : m_manifest->GetAssetPaths(atlas))
        ioEntries.Add(createAssetEntry(path, false));
    for (const std::string& path : m_manifest->GetAssetPaths("ja-" + atlas))
        ioEntries.Add(createAssetEntry(path, true));
}

Task<std::vector<std::string>> AssetBundleManager::LoadScene(std::string inSceneName, std::string inScenePath,
                                                             CancellationToken inToken)
{
    // Must come before the LoadScope. That one raises the count which this call waits to see at
    // zero, so in the other order the scene would wait for itself.
    co_await makeCurrentBundlesOld(inToken);
    const LoadScope scope(*this);
    const AssetEntry scene = createAssetEntry(inScenePath, false);
    AssetEntrySet entries;
    addSceneSpriteAtlasPaths(inSceneName, entries);
    entries.Add(scene);
    // Called once the atlas and the scene are both in the set, so that it covers the dependencies
    // of both.
    m_manifest->AddLocalizedAssetDependencies(entries);
    co_await endAtErrorPopup(loadSceneBundles(std::move(entries), inToken), inToken);

    std::vector<std::string> names;
    // The names come from the bundle itself, cut to the stem: "Scenes/Home.unity" gives "Home".
    for (const std::string& path :
         m_loadedBundleCache->GetLoadedBundle(scene.BundleName, BundleState::Current)->GetAllScenePaths())
        names.push_back(std::filesystem::path(path).stem());
    co_return names;
}

Task<> AssetBundleManager::loadSceneBundles(AssetEntrySet inEntries, CancellationToken inToken)
{
    co_await downloadAndLoadAssetBundlesForAssetPaths(inEntries, inToken);
    co_await Assets::Prepare(fullPathsOf(inEntries));
    // Only localized entries are read now. The callback ignores the asset because the reading is
    // done for its side effect: loadSingleAsset puts such assets into the localized cache.
    AssetEntrySet localized;
    for (const AssetEntry& entry : inEntries) {
        if (entry.IsLocalized)
            localized.Add(entry);
    }
    loadAssetFromFilePathList(localized, [](const AssetEntry&, Object*) { }, true);
}

void AssetBundleManager::OnBeforeSceneStart(MorvekScene, CancellationToken inToken) { SetEncryptedFont(inToken); }

std::vector<std::string> AssetBundleManager::GetNewSceneList() const
{
    // Before the cache exists the list is empty, so a caller that uses it as a list of bundles to
    // keep then keeps none.
    return m_loadedBundleCache ? m_loadedBundleCache->CurrentLoadedBundleNames() : std::vector<std::string>();
}

Task<> AssetBundleManager::UnloadSceneAssetsAfterBundleLoad(CancellationToken inToken)
{
    const auto currentScene = [] {
        const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
        return scenes ? scenes->CurrentSceneName : std::string();
    };
    if (!m_loadedBundleCache)
        co_return;
    // Taken before the waits, since the player may move on during them. The comparison further
    // down needs the scene at the start and the scene at the end.
    const std::string sceneName = currentScene();
    co_await WaitForLoads(inToken);
    if (MorvekSoundManager::IsPlayingAny())
        co_await WaitUntil([] { return !MorvekSoundManager::IsPlayingAny(); }, inToken);
    // Going from the quest top to the raid quest top leaves the old bundles loaded.
    if (sceneName == SceneData::SCENE_QUEST_TOP && currentScene() == SceneData::SCENE_RAID_QUESTTOP)
        co_return;

    // Dependencies count on both sides. If the current bundle A and the old bundle B both need C,
    // then B can go while C stays.
    const OrderedSet<std::string> current(
        m_manifest->GetBundlesWithDependencies(m_loadedBundleCache->CurrentLoadedBundleNames()));
    for (const std::string& name :
         m_manifest->GetBundlesWithDependencies(m_loadedBundleCache->OldLoadedBundleNames())) {
        // The old list has been widened by dependencies, so a name in it need not be held as old
        // itself; the last condition checks that.
        if (!current.Contains(name) && m_loadedBundleCache->CanUnloadBundle(name)
            && m_loadedBundleCache->IsBundleLoaded(name, BundleState::Old))
            m_loadedBundleCache->UnloadBundle(name, BundleState::Old);
    }
    garbageCollection();
}

// ---- Assets

Task<> AssetBundleManager::LoadAssetsAsync(std::vector<std::string> inAssetPathList, Borrowed<LoadedAssets> outAssetDic,
                                           CancellationToken inToken, std::shared_ptr<AssetLoader> inAssetLoader)
{
    AssetEntrySet entries = createAssetEntries(inAssetPathList);
    {
        // The scope closes before the callbacks and the signal below, so whoever reacts to them by
        // waiting for loads does not wait for this one.
        const LoadScope scope(*this);
        m_manifest->AddLocalizedAssetDependencies(entries);
        co_await endAtErrorPopup(loadEntries(std::move(entries), outAssetDic, inToken), inToken);
        SetEncryptedFont(inToken);
        postProcessLoadedAssets(outAssetDic);
    }
    if (inAssetLoader) {
        inAssetLoader->ReturnAssetByCallback(outAssetDic);
        inAssetLoader->Clear();
    }
    // loadEntries returns quietly when cancelled, so a cancelled load can reach this signal too;
    // the exception for the caller comes only afterwards.
    m_onAssetLoadCompleteSubject.Send();
    inToken.ThrowIfCancelled(); // whoever waits here would go on without what it needs
}

Task<> AssetBundleManager::loadEntries(AssetEntrySet inEntries, Borrowed<LoadedAssets> outAssetDic,
                                       CancellationToken inToken)
{
    co_await downloadAndLoadAssetBundlesForAssetPaths(inEntries, inToken);
    // From here on each step looks at the token again, because it may have been cancelled during
    // the wait before. A cancelled load adds nothing to the map.
    if (!inToken.IsCancelled())
        co_await Assets::Prepare(fullPathsOf(inEntries));
    // Somebody else may have let a bundle go meanwhile.
    if (!inToken.IsCancelled() && !areAllCurrent(getBundlesToLoad(inEntries)))
        co_await downloadAndLoadAssetBundlesForAssetPaths(inEntries, inToken);
    if (inToken.IsCancelled())
        co_return;
    loadAssetFromFilePathList(
        inEntries,
        [&outAssetDic](const AssetEntry& entry, Object* asset) { add(outAssetDic, entry.AssetShortPath, asset); },
        true);
}

Task<> AssetBundleManager::LoadAssetsAsync(std::vector<Asset> inAssetList, CancellationToken inToken)
{
    std::vector<std::string> paths;
    LoadedAssets assets;
    // The loader fills the paths from the wishes, and LoadAssetsAsync later has it hand the loaded
    // assets to their callbacks. The map is only borrowed by that call, which is safe to do
    // because this coroutine awaits it.
    const auto loader = std::make_shared<AssetLoader>(inAssetList, paths);
    co_await LoadAssetsAsync(std::move(paths), assets, inToken, loader);
}

Task<> AssetBundleManager::LoadAssetsAlwaysLoad(std::vector<Asset> inAssetList, CancellationToken inToken)
{
    // The state steers where the bundles of this load are held and looked up, so it has to last
    // through the whole wait. Finally puts it back on failure and cancellation as well.
    m_bundleState = BundleState::AlwaysLoad;
    const Finally end([this] { m_bundleState = BundleState::Current; });
    co_await LoadAssetsAsync(std::move(inAssetList), inToken);
}

Routine AssetBundleManager::LoadAssets(std::vector<Asset> inAssetList, CancellationToken inToken)
{
    co_yield Routine::Inner(ToMorvekCoroutine(LoadAssetsAsync(std::move(inAssetList), std::move(inToken))));
}

Routine AssetBundleManager::LoadAssets(std::vector<std::string> inAssetPathList, Borrowed<LoadedAssets> outAssetDic,
                                       std::shared_ptr<AssetLoader> inAssetLoader, CancellationToken inToken)
{
    // Whoever stops the routine may take the map along, while the load goes on.
    const auto loaded = std::make_shared<LoadedAssets>();
    co_yield Routine::Inner(
        ToMorvekCoroutine(loadInto(loaded, std::move(inAssetPathList), std::move(inToken), std::move(inAssetLoader))));
    // Reached only when the load has finished, so the caller's map is touched in one go. A path
    // that it already holds throws.
    for (const auto& [path, asset] : *loaded)
        add(outAssetDic, path, asset.Get());
}

// The map comes as a shared pointer by value, so this coroutine keeps it alive even when the
// routine that started it has been stopped.
Task<> AssetBundleManager::loadInto(std::shared_ptr<LoadedAssets> outAssetDic, std::vector<std::string> inAssetPathList,
                                    CancellationToken inToken, std::shared_ptr<AssetLoader> inAssetLoader)
{
    co_await LoadAssetsAsync(std::move(inAssetPathList), *outAssetDic, inToken, inAssetLoader);
}

Task<> AssetBundleManager::loadAssetInto(std::string inAssetPath, CancellationToken inToken, Shared<TaskState> outTask,
                                         std::function<void(Object*)> inTake)
{
    // The outcome goes into the task state and not to the caller: any exception, cancellation
    // included, is stored as its failure. Bundle and client failures have been shown to the player
    // before that.
    try {
        co_await endAtErrorPopup(loadOne(createAssetEntry(inAssetPath, false), inToken, std::move(inTake)), inToken);
        outTask->Finish();
    } catch (...) {
        outTask->Fail(std::current_exception());
    }
}

Task<> AssetBundleManager::loadOne(AssetEntry inEntry, CancellationToken inToken, std::function<void(Object*)> inTake)
{
    AssetEntrySet entries;
    entries.Add(inEntry);
    // An asset without localized resources takes the short way below: one read and no dependencies
    // to add.
    const bool isAlone = !m_manifest->HasLocalizedResources(inEntry.AssetFullPath);
    if (!isAlone)
        m_manifest->AddLocalizedAssetDependencies(entries);
    const BundleInfoSet bundles = getBundlesToLoad(entries);
    if (!areAllCurrent(bundles))
        co_await downloadAndLoadBundlesWithRetry(bundles, inToken);
    // Checked after every wait, so that inTake is not called for a request that was cancelled
    // meanwhile.
    inToken.ThrowIfCancelled();
    co_await Assets::Prepare(fullPathsOf(entries));
    inToken.ThrowIfCancelled();
    if (!areAllCurrent(bundles)) // somebody else has let one go meanwhile
        co_await downloadAndLoadBundlesWithRetry(bundles, inToken);
    inToken.ThrowIfCancelled();
    if (isAlone) {
        inTake(loadSingleAsset(inEntry));
        co_return;
    }
    // The localized dependencies are read as well, which puts them into the cache, but only the
    // asset that was asked for is handed over.
    loadAssetFromFilePathList(
        entries,
        [&](const AssetEntry& entry, Object* asset) {
            if (entry == inEntry)
                inTake(asset);
        },
        false);
}

void AssetBundleManager::loadAssetFromFilePathList(
    const AssetEntrySet& inAssetEntryList, const std::function<void(const AssetEntry&, Object*)>& inObjectCallBack,
    bool inDoGarbageCollection)
{
    m_progressClass->StartProgress(int(inAssetEntryList.Count()), {});
    for (const AssetEntry& entry : inAssetEntryList) {
        inObjectCallBack(entry, loadSingleAsset(entry));
        m_progressClass->ToNext();
    }
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Leftovers are cleared only when the caller wants it and a loading scene is up; loadOne
    // passes false.
    if (inDoGarbageCollection && scenes && scenes->IsLoadingSceneActive)
        garbageCollection();
    m_progressClass->Complete();
}

Object* AssetBundleManager::loadSingleAsset(const AssetEntry& inAssetEntry)
{
    validateBundleName(inAssetEntry);
    Object* asset = loadAsset(inAssetEntry);
    // A failed conversion is rethrown as a client exception with the asset's path, which is a kind
    // that endAtErrorPopup shows to the player.
    try {
        asset = texture2DtoSprite(asset);
    } catch (const std::exception&) {
        throw ExceptionMessage::CreateFromException(std::current_exception(), "AssetBundleManager",
                                                    "assetFullPath: " + inAssetEntry.AssetFullPath)
            .AsClientException();
    }
    // texture2DtoSprite has just put the sprite on the garbage list. If the cache accepts it, it
    // must come off again, or it would be destroyed with the scene while the cache still hands it
    // out.
    if (inAssetEntry.IsLocalized && LocalizedResourceCache::Add(inAssetEntry.AssetFullPath, asset)) {
        if (Sprite* const sprite = dynamic_cast<Sprite*>(asset); sprite && m_garbageClass)
            m_garbageClass->RemoveSpriteFromList(*sprite); // the cache owns it
    }
    return asset;
}

void AssetBundleManager::validateBundleName(const AssetEntry& inEntry) const
{
    // Stops here with the asset's path, before an empty name is looked up among the loaded
    // bundles.
    if (inEntry.BundleName.empty())
        throw ExceptionMessage::CreateCustom(AssetBundleErrorCode::ASSET_IN_NO_BUNDLE, "AssetBundleManager",
                                             inEntry.AssetFullPath)
            .AsAssetBundleException();
}

Object* AssetBundleManager::loadAsset(const AssetEntry& inEntry) const
{
    return findLoadedBundle(inEntry.BundleName)->LoadAsset<Object>(inEntry.AssetFullPath);
}

// A bundle that stays loaded serves ordinary loads too.
Shared<AbstractLoadedAssetBundle> AssetBundleManager::findLoadedBundle(const std::string& inBundleName) const
{
    // The state of the running load comes first, then the other two. During LoadAssetsAlwaysLoad
    // the order is AlwaysLoad, Current, AlwaysLoad; the repeat changes nothing. Old bundles are
    // not searched.
    for (const BundleState state : {m_bundleState, BundleState::Current, BundleState::AlwaysLoad}) {
        if (m_loadedBundleCache->IsBundleLoaded(inBundleName, state))
            return m_loadedBundleCache->GetLoadedBundle(inBundleName, state);
    }
    return m_loadedBundleCache->GetLoadedBundle(inBundleName, m_bundleState);
}

// Whoever asks for a picture gets a sprite of his own, which goes with the scene.
Object* AssetBundleManager::texture2DtoSprite(Object* inObj) const
{
    Sprite* own = nullptr;
    // The copy shares the texture and takes over area, pivot and border; the pixels per unit have
    // to be set separately.
    if (const Sprite* const packed = dynamic_cast<Sprite*>(inObj)) {
        own = new Sprite(*packed->GetTexture(), packed->Pixels(), packed->Pivot(), packed->Border());
        own->SetPixelsPerUnit(packed->PixelsPerUnit());
    } else if (inObj && typeid(*inObj) == typeid(Texture)) {
        // The type must be exactly Texture. Derived textures, other assets and null go back
        // unchanged and are not put on the garbage list.
        own = new Sprite(static_cast<Texture&>(*inObj));
    } else {
        return inObj;
    }
    own->SetName(Format(GarbageManager::IMAGE_FORMAT, "Sprite", "AB"));
    if (m_garbageClass)
        m_garbageClass->AddSpriteToList(*own);
    return own;
}

// ---- Letting go

void AssetBundleManager::BundleListUnload(std::span<const std::string> inAssetFilePathList)
{
    for (const AssetEntry& entry : createAssetEntries(inAssetFilePathList)) {
        // The cached localized asset is released only when the cache of bundles reports that its
        // bundle was unloaded.
        if (m_loadedBundleCache->UnloadBundle(entry.BundleName, BundleState::Current)
            && LocalizedResourceCache::IsCached(entry.AssetFullPath))
            LocalizedResourceCache::Release(entry.AssetFullPath);
    }
    garbageCollection();
}

std::vector<std::string>
AssetBundleManager::GetAssetsToUnloadFromAssetList(std::span<const Asset> inAssetList,
                                                   std::span<const std::string> inKeepAssetBundles) const
{
    if (!m_manifest)
        return {};
    // Bundles to keep protect their dependencies too. Say asset a lies in bundle A, which needs D:
    // a is released, and with it all assets of D. If a kept bundle also needs D, D is no candidate
    // and its assets stay.
    const OrderedSet<std::string> keep(m_manifest->GetBundlesWithDependencies(inKeepAssetBundles));
    OrderedSet<std::string> candidates; // the bundles behind these assets, but for those that must stay
    std::unordered_map<std::string, const Asset*> byFullPath; // the first of each
    for (const Asset& asset : inAssetList) {
        // emplace keeps the first wish for a path. The pointers lead into the caller's list, which
        // outlives this call.
        byFullPath.emplace(asset.FullAssetPath(), &asset);
        for (const std::string& name : GetAssociatedAssetBundles(asset.AssetPath)) {
            if (!keep.Contains(name))
                candidates.Add(name);
        }
    }
    OrderedSet<std::string> released;
    for (const std::string& name : candidates) {
        bool isAskedFor = false;
        for (const std::string& path : m_manifest->GetAssetPaths(name)) {
            if (const auto asset = Find(byFullPath, path)) {
                // Returned in the caller's own spelling of the path, whereas assets of
                // dependencies below come as the manifest lists them.
                released.Add((*asset)->AssetPath);
                isAskedFor = true;
            }
        }
        // A candidate that is here only as a dependency is skipped; its assets are added through
        // the bundle that needs it.
        if (!isAskedFor)
            continue;
        // What the bundle has needed goes with it, whole.
        for (const std::string& dependency : m_manifest->GetDependencies(name)) {
            if (!candidates.Contains(dependency))
                continue;
            for (const std::string& path : m_manifest->GetAssetPaths(dependency))
                released.Add(path);
        }
    }
    return released.Elements();
}

std::vector<std::string> AssetBundleManager::GetAssetsToUnloadFromAssetList(std::span<const Asset> inAssetList) const
{
    // With no list given, the bundles of the current scene and what they depend on are kept.
    return GetAssetsToUnloadFromAssetList(inAssetList, GetNewSceneList());
}

std::vector<std::string> AssetBundleManager::GetAssociatedAssetBundles(const std::string& inAssetPath) const
{
    if (!m_manifest)
        return {};
    const std::string name = m_manifest->GetBundleNameFromAssetPath(AssetBundleUtil::ToFullAssetPath(inAssetPath));
    // An asset that belongs to no bundle has no associated ones. Otherwise the single name is
    // passed as a span of length one.
    return name.empty() ? std::vector<std::string>() : m_manifest->GetBundlesWithDependencies({&name, 1});
}

// What unloaded bundles have left behind, and nobody uses any more.
void AssetBundleManager::garbageCollection() const { AssetBundle::DestroyLeftovers(); }

}
