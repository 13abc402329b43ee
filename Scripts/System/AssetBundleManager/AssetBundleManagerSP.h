/*
 * Declares the phone variant of the manager, with the name patterns that decide what is downloaded
 * at the start. The base class runs the start-up and the downloads and calls the private overrides
 * here for the storage, the exclusions, the check for missing files and the report of errors.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

// Of phones.
class AssetBundleManagerSP final : public AssetBundleManager {
public:
    static constexpr std::string_view ASSETBUNDLE_SP_EXTENSION = AssetBundleConst::EXTENSION;

    void PostMasterDataSettings() override;
    Task<> DownloadedNeededBundles(CancellationToken inToken, ProgressCallback inProgressCallback) override;
    Task<> DownloadAllBundles(CancellationToken inToken, ProgressCallback inProgressCallback) override;
    // The base class would answer {0, 0}; here the sizes come from the manifest.
    std::pair<uint32_t, uint32_t> CalculateDownloadSize() const override;

private:
    Shared<AssetBundleStorage> createStorageClass(std::filesystem::path inPath) const override;
    std::vector<std::string> getExcludeBundlePrefixes() const override;
    bool doesAssetBundleFileRequireDownload(const AssetBundleInfo& inInfo) const override;
    void onError(std::string inMessage, int inCode) override;
    // Static, as it reads only the lists below and the master data, which must be loaded by then.
    static std::vector<std::string> getIncludedAssetBundles();

    // Beginnings of names, as NeededBundles reads them.
    static constexpr std::string_view m_startLoadingNecessaryAssetBundleList[] = {
        "scenes-",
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
        "common-kakin",
    };
    // The filter in getIncludedAssetBundles looks for "icon" in these, so renaming that pattern
    // would change what is fetched for swords with IsKiwame.
    static constexpr std::string_view m_swordAssetbundleNameList[] = {"##-s-{0}-card",   "s-{0}-card", "s-{0}-common",
                                                                      "s-{0}-furniture", "s-{0}-icon", "s-{0}-yukata"};
    // Used only while the event type is not 0.
    static constexpr std::string_view m_eventAssetbundleNameList[] = {"##-event-{0}-", "event-{0}-"};
    static constexpr std::string_view m_startLoadingUselessAssetBundleList[] = {"webgl-"};
};

}
