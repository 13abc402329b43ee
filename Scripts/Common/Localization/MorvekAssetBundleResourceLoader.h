/*
 * Declares an asset loader whose Load takes a resource path and hands back the object through a
 * task.
 */
#pragma once

#include "Scripts/Common/Localization/AssetLoaderBase.h"

namespace Morvek {

// From the downloaded bundles.
class MorvekAssetBundleResourceLoader final : public AssetLoaderBase {
public:
    Task<Ref<Object>> Load(std::string inResourcePath) override;
};

}
