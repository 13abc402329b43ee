/*
 * Gives a browser a short list of bundles to download at the start: a few fixed prefixes and the
 * icon of each sword. PostMasterDataSettings hands that list to the manifest once Initialize has
 * created it, and DownloadedNeededBundles fetches what the manifest made of it.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManagerWebGL.h"

#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/NeededBundles.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorageWebGL.h"

namespace Morvek {

Shared<AssetBundleStorage> AssetBundleManagerWebGL::createStorageClass(std::filesystem::path inPath) const
{
    return Make<AssetBundleStorageWebGL>(std::move(inPath));
}

std::vector<std::string> AssetBundleManagerWebGL::getExcludeBundlePrefixes() const
{
    return NeededBundles::Excluded(m_startLoadingUselessAssetBundleList);
}

std::vector<std::string> AssetBundleManagerWebGL::getIncludedAssetBundles()
{
    NeededBundles needed(m_startLoadingNecessaryAssetBundleList);
    // The filter lets everything through, since the icon is the only pattern in the list.
    needed.AddSwords(m_swordAssetbundleNameList, [](const SwordMaster&, std::string_view) { return true; });
    return needed.Prefixes();
}

void AssetBundleManagerWebGL::PostMasterDataSettings()
{
    m_manifest->InitializeNeccessaryBundles(getIncludedAssetBundles());
}

Task<> AssetBundleManagerWebGL::DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    return loadingSceneAssetBundleLoad(m_manifest->GetNeccessaryBundleInfos(), std::move(inToken),
                                       std::move(inProgressCallback));
}

}
