/*
 * Does for the browser what the phone's manager does for phones, with a much shorter list of
 * bundles to fetch at the start. PostMasterDataSettings gives the manifest the prefixes of the
 * needed bundles, and DownloadedNeededBundles loads those, so it has to be called second.
 */
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManagerWebGL.h"

#include "Scripts/Common/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/Common/System/AssetBundleManager/NeededBundles.h"
#include "Scripts/Common/System/AssetBundleManager/Storage/AssetBundleStorageWebGL.h"

namespace Morvek {

namespace {
// There are no entries with a language, as there are for phones.
constexpr std::string_view START_LOADING_NECESSARY_ASSET_BUNDLE_LIST[] = {"scenes-", "fontmaterial-",
                                                                          "adv-effect-getsword"};
// One pattern for a sword, so each player sword adds exactly one prefix.
constexpr std::string_view SWORD_ASSETBUNDLE_NAME_LIST[] = {"s-{0}-icon"};
constexpr std::string_view START_LOADING_USELESS_ASSET_BUNDLE = "sp-";
}

Shared<AssetBundleStorage> AssetBundleManagerWebGL::createStorageClass(std::filesystem::path inPath) const
{
    return Make<AssetBundleStorageWebGL>(std::move(inPath));
}

std::vector<std::string> AssetBundleManagerWebGL::getExcludeBundlePrefixes() const
{
    return NeededBundles::Excluded(START_LOADING_USELESS_ASSET_BUNDLE);
}

void AssetBundleManagerWebGL::PostMasterDataSettings()
{
    NeededBundles needed(START_LOADING_NECESSARY_ASSET_BUNDLE_LIST);
    // No sword is filtered out: the icon is the one pattern, and it is needed for Kiwame forms
    // too.
    needed.AddSwords(SWORD_ASSETBUNDLE_NAME_LIST, [](const SwordMaster&, std::string_view) { return true; });
    m_manifest->InitializeNeccessaryBundles(needed.Prefixes());
}

Task<> AssetBundleManagerWebGL::DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    return loadingSceneAssetBundleLoad(m_manifest->GetNeccessaryBundleInfos(), std::move(inToken),
                                       std::move(inProgressCallback));
}

}
