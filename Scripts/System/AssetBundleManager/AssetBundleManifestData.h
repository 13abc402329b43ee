#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleInfo.h"
#include "Scripts/System/AssetBundleManager/LocalizedAssetDatabase.h"

namespace Morvek {

// The manifest's text: every bundle, and which assets differ from language to language.
struct AssetBundleManifestData {
    std::vector<RAssetBundle> AssetBundles;
    LocalizedAssetDatabase Localized;
    std::vector<RAssetBundle> AlwaysLoad; // kept loaded for the whole run

    RECORD(AssetBundleManifestData, AssetBundles, Localized, AlwaysLoad)
};

}
