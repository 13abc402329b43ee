/*
 * Counts the uses of assets by path and releases the bundles that no counted asset needs.
 * ReserveAsset and RegisterAsset begin a use, and UnloadAsset ends one but frees nothing yet:
 * entries and bundles go in UnloadUnusedAssetBundle, or all together in
 * UnloadAllAssetsAndAssetBundles. Both remove their entries first and then leave the bundles to
 * unloadBundles. Calls that pass through check throw before Initialize and after Dispose.
 */
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"

namespace Morvek {

void ILoadedAssetContainer::KeepAsset(const std::string& inAssetPath, Object* inAsset)
{
    // The reservation counts the one use; registering an asset that was awaited adds none, so a
    // new path ends at 1. If another load has brought the asset already, that instance stays and
    // inAsset is ignored, since registering a different one would throw.
    ReserveAsset(inAssetPath, {});
    if (!GetAsset(inAssetPath))
        RegisterAsset(inAssetPath, inAsset);
}

int ILoadedAssetContainer::UnloadAssets(std::span<const std::string> inAssetPaths)
{
    int count = 0;
    // Adds 1 for a path whose last use ended, otherwise 0. A path listed twice gives back two
    // uses.
    for (const std::string& path : inAssetPaths)
        count += UnloadAsset(path);
    return count;
}

Shared<LoadedAssetContainer> LoadedAssetContainer::Create()
{
    const auto container = Make<LoadedAssetContainer>();
    container->Initialize();
    return container;
}

void LoadedAssetContainer::Initialize()
{
    if (m_isInitialized)
        return;
    if (AssetBundleManager* const manager = AssetBundleManager::Instance())
        std::ranges::copy(manager->GetNewSceneList(), std::back_inserter(m_reservedAssetBundleList));
    // Remembered so that unloadBundles can tell whether the scene has changed since.
    m_sceneChanges = LoadedBundleCache::SceneChanges();
    m_isInitialized = true;
}

void LoadedAssetContainer::check() const
{
    if (m_isDisposed)
        throw ObjectDisposedException("Morvek.LoadedAssetContainer");
    if (!m_isInitialized)
        throw InvalidOperationException("Morvek.LoadedAssetContainer クラスが未初期化です。");
}

std::vector<std::string> LoadedAssetContainer::UnregisteredAssetPaths() const
{
    std::vector<std::string> paths;
    for (const auto& [path, data] : m_assetDataDic) {
        // A reservation that was given up before its asset came has the count 0 and is left out.
        if (!data.Asset && data.RefCount > 0)
            paths.push_back(path);
    }
    return paths;
}

void LoadedAssetContainer::ReserveAsset(const std::string& inAssetPath, OnAssetLoaded inOnRegistered)
{
    check();
    AssetData& data = m_assetDataDic[inAssetPath];
    // An entry keeps its asset at count 0 until the unused ones are removed, so a new reservation
    // can still be served from it. The use is counted after the callback, so one that throws
    // leaves the count as it was.
    if (inOnRegistered && data.Asset)
        inOnRegistered(data.Asset.Get());
    else if (inOnRegistered)
        data.OnRegistered.push_back(std::move(inOnRegistered));
    ++m_assetDataDic[inAssetPath].RefCount; // found anew: the callback may have changed the map
}

void LoadedAssetContainer::RegisterAsset(const std::string& inAssetPath, Object* inAsset)
{
    check();
    if (!inAsset || inAsset->IsDestroyed())
        throw InvalidOperationException(Format("nullのアセットは登録できません。 Path={}", inAssetPath));
    AssetData* data = m_assetDataDic.Find(inAssetPath);
    if (data && data->Asset && data->Asset != inAsset)
        throw InvalidOperationException(
            Format("登録済みのアセットと引数で渡されたアセットのインスタンスが一致しません。 Path={}", inAssetPath));
    // Reserved uses were counted when they were reserved. Two reservations and the first
    // registration leave the count at 2; registering the same instance again makes it 3. An
    // unknown path starts at 1.
    if (!data || data->Asset)
        ++m_assetDataDic[inAssetPath].RefCount;
    m_assetDataDic[inAssetPath].Asset = inAsset;

    // The entry is looked up anew in every round because a callback may change the map or remove
    // the entry. Each callback is taken out before it runs, so a nested RegisterAsset can't call
    // it a second time.
    while ((data = m_assetDataDic.Find(inAssetPath)) && !data->OnRegistered.empty()) {
        const OnAssetLoaded callback = std::move(data->OnRegistered.front());
        data->OnRegistered.erase(data->OnRegistered.begin());
        callback(data->Asset.Get());
    }
}

bool LoadedAssetContainer::UnloadAsset(const std::string& inAssetPath)
{
    check();
    AssetData* const data = m_assetDataDic.Find(inAssetPath);
    // From a count of 2 the first call gives false and the second true. False also means an
    // unknown path, a count that was 0 already, or an asset that hasn't come; in the last case the
    // count still falls.
    return data && data->RefCount > 0 && --data->RefCount == 0 && data->Asset;
}

void LoadedAssetContainer::UnloadUnusedAssetBundle()
{
    check();
    std::vector<std::string> unused;
    for (const auto& [path, data] : m_assetDataDic) {
        if (data.RefCount == 0)
            unused.push_back(path);
    }
    // The paths were copied first, as they are needed below. Callbacks still waiting in these
    // entries go uncalled.
    m_assetDataDic.RemoveIf([](const auto& entry) { return entry.second.RefCount == 0; });

    // A bundle may serve several assets. If an unused and a used asset share one, it enters this
    // list through the used asset and stays loaded.
    std::vector<std::string> keep = m_reservedAssetBundleList;
    if (AssetBundleManager* const manager = AssetBundleManager::Instance(); manager && !unused.empty()) {
        for (const auto& [path, data] : m_assetDataDic)
            std::ranges::copy(manager->GetAssociatedAssetBundles(path), std::back_inserter(keep));
    }
    unloadBundles(unused, keep);
}

void LoadedAssetContainer::UnloadAllAssetsAndAssetBundles()
{
    check();
    std::vector<std::string> all;
    for (const auto& [path, data] : m_assetDataDic)
        all.push_back(path);
    // Goes by no count: assets in use are dropped too, and waiting callbacks are not told.
    m_assetDataDic.Clear();
    unloadBundles(all, m_reservedAssetBundleList);
}

void LoadedAssetContainer::unloadBundles(const std::vector<std::string>& inAssetPaths,
                                         const std::vector<std::string>& inKeepBundles)
{
    // Both callers have removed their entries by now, so an early return leaves just the bundles
    // alone.
    AssetBundleManager* const manager = AssetBundleManager::Instance();
    if (!manager || inAssetPaths.empty())
        return;
    // The next scene has taken what it needs, and lets go of the rest itself.
    if (m_sceneChanges != LoadedBundleCache::SceneChanges())
        return;
    const std::vector<Asset> assets(inAssetPaths.begin(), inAssetPaths.end());
    const std::vector<std::string> released = manager->GetAssetsToUnloadFromAssetList(assets, inKeepBundles);
    if (!released.empty())
        manager->BundleListUnload(released);
}

bool LoadedAssetContainer::HasAsset(const std::string& inAssetPath) const
{
    check();
    const AssetData* const data = m_assetDataDic.Find(inAssetPath);
    // True for a reserved asset that is still to come, while GetAsset gives none for it.
    return data && data->RefCount > 0;
}

Object* LoadedAssetContainer::GetAsset(const std::string& inAssetPath) const
{
    check();
    const AssetData* const data = m_assetDataDic.Find(inAssetPath);
    return data && data->RefCount > 0 ? data->Asset.Get() : nullptr;
}

void LoadedAssetContainer::Dispose()
{
    if (m_isDisposed)
        return;
    // Unloading calls check, which throws on a container that wasn't initialised or is marked as
    // disposed. Hence the condition, and the mark comes last.
    if (m_isInitialized)
        UnloadAllAssetsAndAssetBundles();
    m_isDisposed = true;
}

}
