/*
 * Replaces the loading step of AssetLoaderBase by one that asks the AssetBundleManager.
 */
#pragma once

#include "Scripts/Base/Localization/Assets/AssetLoaderBase.h"

namespace Morvek {

// From the downloaded bundles.
class MorvekAssetBundleResourceLoader final : public AssetLoaderBase {
protected:
    Task<Ref<Object>> loadAsset() override;
};

}
