/*
 * Decides which bundles a phone fetches at the start and hands the downloads to the shared
 * manager. PostMasterDataSettings builds a list of name prefixes from fixed entries, the player
 * swords and the running event, and gives it to the manifest. DownloadedNeededBundles then loads
 * what the manifest counts as needed, while DownloadAllBundles takes its whole list. So
 * PostMasterDataSettings has to come first, once the manifest and the master tables are there.
 */
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManagerSP.h"

#include "Scripts/Common/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/Common/System/AssetBundleManager/NeededBundles.h"
#include "Scripts/Common/System/AssetBundleManager/Storage/AssetBundleStorageSP.h"
#include "Scripts/Common/System/ExceptionSender.h"
#include "Scripts/Common/System/MorvekException.h"
#include "Scripts/Common/Utility/StringExtensions.h"
#include "Scripts/Events/EventConst.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"

namespace Morvek {

namespace {

// Beginnings of bundle names. An entry that ends in a dash stands for a whole family of bundles,
// while one such as bgm-001 names a single number. A new entry must be as narrow as it can, since
// it lengthens the first download.
constexpr std::string_view START_LOADING_NECESSARY_ASSET_BUNDLE_LIST[] = {"scenes-",
                                                                          "##-scenes-",
                                                                          "atlas-",
                                                                          "##-atlas-",
                                                                          "common-tutorial",
                                                                          "##-sp-common-tutorial",
                                                                          "fontmaterial-",
                                                                          "adv-effect-getsword",
                                                                          "##-common-icons",
                                                                          "battle-attack-",
                                                                          "battle-ui-",
                                                                          "battle-questresult-",
                                                                          "##-battle-",
                                                                          "episode-icons",
                                                                          "bgm-001",
                                                                          "bgm-002",
                                                                          "bgm-003",
                                                                          "bgm-004",
                                                                          "bgm-005",
                                                                          "common-bg-",
                                                                          "recollection-panel",
                                                                          "common-kakin"};
// {0} is the padded sword id. With six patterns, one more sword means up to six more prefixes.
constexpr std::string_view SWORD_ASSETBUNDLE_NAME_LIST[] = {"##-s-{0}-card",   "s-{0}-card", "s-{0}-common",
                                                            "s-{0}-furniture", "s-{0}-icon", "s-{0}-yukata"};
// {0} is the event's code name in lower case. The closing dash keeps one event's name from
// matching another that merely begins with it.
constexpr std::string_view EVENT_ASSETBUNDLE_NAME_LIST[] = {"##-event-{0}-", "event-{0}-"};
constexpr std::string_view START_LOADING_USELESS_ASSET_BUNDLE = "webgl-";

}

Shared<AssetBundleStorage> AssetBundleManagerSP::createStorageClass(std::filesystem::path inPath) const
{
    return Make<AssetBundleStorageSP>(std::move(inPath));
}

std::vector<std::string> AssetBundleManagerSP::getExcludeBundlePrefixes() const
{
    // Bundles built for the browser are left out here, as the WebGL manager leaves out those that
    // begin with sp-.
    return NeededBundles::Excluded(START_LOADING_USELESS_ASSET_BUNDLE);
}

void AssetBundleManagerSP::PostMasterDataSettings()
{
    NeededBundles needed(START_LOADING_NECESSARY_ASSET_BUNDLE_LIST);
    // Of a form that came back from training, only the icon is needed from the start.
    needed.AddSwords(SWORD_ASSETBUNDLE_NAME_LIST, [](const SwordMaster& sword, std::string_view bundle) {
        // The test sees the raw pattern, before the id is put in. Of the six patterns only
        // s-{0}-icon contains "icon", so a Kiwame sword adds one prefix and another sword six.
        return !sword.IsKiwame() || bundle.contains("icon");
    });
    // Type 0 means that no event is on, and then no event prefix is added. A code name of Tosa
    // would add event-tosa- and the same with the language in front.
    if (const int eventType = EventMasterTable::GetEventQuestType(); eventType != 0)
        needed.Add(EVENT_ASSETBUNDLE_NAME_LIST, StringExtensions::ToLower(EventConst::GetEventCodeName(eventType)));
    // Has to come last, because the manifest gets the list as it is at this moment.
    m_manifest->InitializeNeccessaryBundles(needed.Prefixes());
}

Task<> AssetBundleManagerSP::DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    return loadingSceneAssetBundleLoad(m_manifest->GetNeccessaryBundleInfos(), std::move(inToken),
                                       std::move(inProgressCallback));
}

Task<> AssetBundleManagerSP::DownloadAllBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    // The same loading as for the needed bundles, but with the manifest's full list, so it doesn't
    // depend on the prefixes.
    return loadingSceneAssetBundleLoad(m_manifest->AssetBundleInfoList(), std::move(inToken),
                                       std::move(inProgressCallback));
}

std::pair<uint32_t, uint32_t> AssetBundleManagerSP::CalculateDownloadSize() const
{
    return m_manifest->GetDownloadSize();
}

bool AssetBundleManagerSP::doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const
{
    // A bundle marked as cached is settled by the flag alone; the base class's check runs just for
    // the others.
    return !inInfo.IsCache && AssetBundleManager::doesAssetBundleFileRequireDownload(inInfo);
}

void AssetBundleManagerSP::onError(std::string inMessage, int inCode)
{
    // Line breaks become bars, so that the message stays on one line in a report.
    std::ranges::replace(inMessage, '\n', '|');
    ExceptionSender::Throw(AssetBundleException(inCode, std::move(inMessage)));
}

}
