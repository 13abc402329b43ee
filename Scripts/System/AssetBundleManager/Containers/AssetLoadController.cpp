/*
 * Reserves assets for one user, loads those that are still missing and gives them back at the end.
 * Register puts a path into the controller's own sub-container, Load asks AssetBundleManager for
 * the paths that have no asset yet, and the results go into the main container, which other
 * controllers may share. Calls for assets pass through uses(), so Initialize has to come first.
 */
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

namespace Morvek {

void AssetLoadController::Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer)
{
    // This has to be read before the next statement moves the pointer away.
    m_isLoadedAssetContainerManaged = !inLoadedAssetContainer;
    m_loadedAssetContainer =
        inLoadedAssetContainer ? std::move(inLoadedAssetContainer) : LoadedAssetContainer::Create();
    m_uses = Make<LoadedAssetSubContainer>();
    m_uses->Initialize(m_loadedAssetContainer);
}

LoadedAssetSubContainer& AssetLoadController::uses() const
{
    // Tested first because m_uses stays set after Dispose, and the test below would let the call
    // through.
    if (m_isDisposed)
        throw ObjectDisposedException("Morvek.AssetLoadController");
    if (!m_uses)
        throw InvalidOperationException("クラスが未初期化です。");
    return *m_uses;
}

void AssetLoadController::Register(const std::string& inAssetPath, OnAssetLoaded inOnLoaded)
{
    uses().ReserveAsset(inAssetPath, std::move(inOnLoaded));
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
    // Either the caller's token or Dispose ends the load.
    const CancellationSource source {inToken, m_tokenSource.Token()};
    std::vector<Asset> assets;
    for (const std::string& path : uses().UnregisteredAssetPaths()) {
        // The callback holds the container and the path, not the controller, so it can still run
        // after the controller is gone.
        assets.emplace_back(path, [container = m_loadedAssetContainer, path](Object* asset) {
            // Another load may have brought it meanwhile: its use is counted already.
            if (!container->IsDisposed() && !container->GetAsset(path))
                container->RegisterAsset(path, asset);
        });
    }
    if (!assets.empty())
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), source.Token());
    source.Token().ThrowIfCancelled(); // whoever waited would ask for what is given back already
}

bool AssetLoadController::HasAsset(const std::string& inAssetPath) const { return uses().HasAsset(inAssetPath); }
Object* AssetLoadController::GetAsset(const std::string& inAssetPath) const { return uses().GetAsset(inAssetPath); }

bool AssetLoadController::UnloadAsset(const std::string& inAssetPath) { return uses().UnloadAsset(inAssetPath); }
int AssetLoadController::UnloadAssets(std::span<const std::string> inAssetPaths)
{
    return uses().UnloadAssets(inAssetPaths);
}
void AssetLoadController::UnloadUnusedAssetBundle() { uses().UnloadUnusedAssetBundle(); }
void AssetLoadController::UnloadAllAssetsAndAssetBundles() { uses().UnloadAllAssetsAndAssetBundles(); }

void AssetLoadController::Dispose()
{
    if (m_isDisposed)
        return;
    // Cancelled before anything is given back, so that a waiting Load ends as cancelled.
    m_tokenSource.Cancel();
    // The controller's uses are given back while the main container still exists.
    if (m_uses)
        m_uses->Dispose();
    // A container that was passed in may serve others and is left alone.
    if (m_isLoadedAssetContainerManaged)
        m_loadedAssetContainer->Dispose();
    m_loadedAssetContainer = {};
    m_isDisposed = true;
}

}
