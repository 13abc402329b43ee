/*
 * Chooses which bundles a phone downloads at the start and which it leaves out. The excluded
 * prefixes go to the manifest during the base class's Initialize; the needed ones follow in
 * PostMasterDataSettings, because they depend on the swords and the current event in the master
 * data. Both download methods then pass a list from the manifest to the base class's common
 * download.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManagerSP.h"

#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/NeededBundles.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorageSP.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

Shared<AssetBundleStorage> AssetBundleManagerSP::createStorageClass(std::filesystem::path inPath) const
{
    return Make<AssetBundleStorageSP>(std::move(inPath));
}

std::vector<std::string> AssetBundleManagerSP::getExcludeBundlePrefixes() const
{
    return NeededBundles::Excluded(m_startLoadingUselessAssetBundleList);
}

std::vector<std::string> AssetBundleManagerSP::getIncludedAssetBundles()
{
    NeededBundles needed(m_startLoadingNecessaryAssetBundleList);
    // Of a form that came back from training, only the icon is needed from the start.
    needed.AddSwords(m_swordAssetbundleNameList, [](const SwordMaster& sword, std::string_view bundle) {
        // For such a sword only the pattern s-{0}-icon passes; for the others all six do.
        return !sword.IsKiwame() || bundle.contains("icon");
    });
    // Type 0 adds no event prefixes. The code name is put in lower case like the patterns that it
    // completes.
    if (const int eventType = EventMasterTable::GetEventQuestType(); eventType != 0)
        needed.Add(m_eventAssetbundleNameList, StringExtensions::ToLower(EventConst::GetEventCodeName(eventType)));
    return needed.Prefixes();
}

void AssetBundleManagerSP::PostMasterDataSettings()
{
    // Needs the manifest that Initialize creates, and has to run before DownloadedNeededBundles
    // asks for the list.
    m_manifest->InitializeNeccessaryBundles(getIncludedAssetBundles());
}

Task<> AssetBundleManagerSP::DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    return loadingSceneAssetBundleLoad(m_manifest->GetNeccessaryBundleInfos(), std::move(inToken),
                                       std::move(inProgressCallback));
}

Task<> AssetBundleManagerSP::DownloadAllBundles(CancellationToken inToken, ProgressCallback inProgressCallback)
{
    return loadingSceneAssetBundleLoad(m_manifest->AssetBundleInfoList(), std::move(inToken),
                                       std::move(inProgressCallback));
}

std::pair<uint32_t, uint32_t> AssetBundleManagerSP::CalculateDownloadSize() const
{
    return m_manifest->GetDownloadSize();
}

bool AssetBundleManagerSP::doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const
{
    // A bundle with IsCache set is never asked for in the storage, so a download pass neither
    // fetches it nor waits for it.
    return !inInfo.IsCache && AssetBundleManager::doesAssetBundleFileRequireDownload(inInfo);
}

void AssetBundleManagerSP::onError(std::string inMessage, int inCode)
{
    // Keeps a message of several lines on a single line.
    std::ranges::replace(inMessage, '\n', '|');
    ExceptionSender::Throw(AssetBundleException(inCode, std::move(inMessage)));
}

}
