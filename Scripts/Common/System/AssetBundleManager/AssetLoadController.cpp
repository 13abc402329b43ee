/*
 * Counts how often one user has registered each asset path and passes the requests on to a
 * container, which may be shared with others. Register reserves a path, Load fetches what the
 * container still lacks, and the Unload methods give the uses back. Initialize has to come first,
 * and after Dispose the other calls throw.
 */
#include "Scripts/Common/System/AssetBundleManager/AssetLoadController.h"

#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/LoadedAssetContainer.h"
#include "Scripts/Common/Utility/UsageErrors.h"

namespace Morvek {

void AssetLoadController::Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer)
{
    // Read before the pointer is moved away in the next statement. It records that the container
    // was made here and so has to be disposed of here.
    m_isLoadedAssetContainerManaged = !inLoadedAssetContainer;
    m_loadedAssetContainer =
        inLoadedAssetContainer ? std::move(inLoadedAssetContainer) : LoadedAssetContainer::Create();
    m_isInitialized = true;
}

void AssetLoadController::check() const
{
    if (m_isDisposed)
        throw ObjectDisposedException("Morvek.AssetLoadController");
    if (!m_isInitialized)
        throw InvalidOperationException("クラスが未初期化です。");
}

void AssetLoadController::Register(const std::string& inAssetPath, OnAssetLoaded inOnLoaded)
{
    check();
    // One count for one reservation in the container; the two must stay in step, since unloading
    // gives back as many uses as are counted here.
    ++m_assetRefCountDic[inAssetPath];
    m_loadedAssetContainer->ReserveAsset(inAssetPath, std::move(inOnLoaded));
}

void AssetLoadController::Register(std::span<const Asset> inAssetList)
{
    for (const Asset& asset : inAssetList)
        Register(asset.AssetPath, asset.AssetCallback);
}

void AssetLoadController::Register(std::span<const std::string> inAssetPaths)
{
    for (const std::string& path : inAssetPaths)
        Register(path);
}

Task<> AssetLoadController::Load(CancellationToken inToken)
{
    check();
    // Stops the load when either the caller's token or that of this controller is cancelled.
    const CancellationSource source({inToken, m_tokenSource.Token()});
    std::vector<Asset> assets;
    for (const std::string& path : m_loadedAssetContainer->UnregisteredAssetPaths()) {
        // The callback holds the container itself and not this controller, so it can still run
        // after the controller has let go of it.
        assets.emplace_back(path, [container = m_loadedAssetContainer, path](Object* asset) {
            // Another load may have brought it meanwhile: its use is counted already.
            if (!container->IsDisposed() && !container->GetAsset(path))
                container->RegisterAsset(path, asset);
        });
    }
    if (!assets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), source.Token());
}

bool AssetLoadController::HasAsset(const std::string& inAssetPath) const
{
    check();
    const int* const count = m_assetRefCountDic.Find(inAssetPath);
    // Tells whether a path is registered, not whether its asset has been loaded. An entry may stay
    // at 0 until the unused bundles are cleared.
    return count && *count > 0;
}

Object* AssetLoadController::GetAsset(const std::string& inAssetPath) const
{
    check();
    return m_loadedAssetContainer->GetAsset(inAssetPath);
}

bool AssetLoadController::UnloadAsset(const std::string& inAssetPath)
{
    check();
    m_loadedAssetContainer->UnloadAsset(inAssetPath);
    int* const count = m_assetRefCountDic.Find(inAssetPath);
    // True just for the call that gives back the last use. A path registered twice gives false at
    // the first call and true at the second; at 0 the count goes no lower.
    return count && *count > 0 && --*count == 0;
}

int AssetLoadController::UnloadAssets(std::span<const std::string> inAssetPaths)
{
    int count = 0;
    for (const std::string& path : inAssetPaths)
        count += UnloadAsset(path);
    return count;
}

void AssetLoadController::UnloadUnusedAssetBundle()
{
    check();
    m_loadedAssetContainer->UnloadUnusedAssetBundle();
    // Entries at 0 are dropped here and not in UnloadAsset.
    m_assetRefCountDic.RemoveIf([](const auto& entry) { return entry.second == 0; });
}

void AssetLoadController::UnloadAllAssetsAndAssetBundles()
{
    check();
    for (const auto& [path, count] : m_assetRefCountDic) {
        // A path counted three times was reserved three times, so it is given back three times; a
        // shared container keeps the uses of others.
        for (int i = 0; i < count; ++i)
            m_loadedAssetContainer->UnloadAsset(path);
    }
    m_assetRefCountDic.Clear();
    m_loadedAssetContainer->UnloadUnusedAssetBundle();
}

void AssetLoadController::Dispose()
{
    if (m_isDisposed)
        return;
    // Cancelled first, so that a load under way is told to stop before its assets are given back.
    m_tokenSource.Cancel();
    if (m_isInitialized) {
        // A shared container may have been disposed of by its owner already, and then there is
        // nothing to give back.
        if (!m_loadedAssetContainer->IsDisposed())
            UnloadAllAssetsAndAssetBundles();
        if (m_isLoadedAssetContainerManaged)
            m_loadedAssetContainer->Dispose();
        m_loadedAssetContainer = {};
    }
    // Set last, because UnloadAllAssetsAndAssetBundles calls check, which would throw once this is
    // true.
    m_isDisposed = true;
}

}
