#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

using OnAssetLoaded = std::function<void(Object*)>;
using LoadedAssets = std::unordered_map<std::string, Ref<Object>>; // by short asset path

// A wish for one asset: its path, and who is told when it is there.
class Asset {
public:
    explicit Asset(std::string inAssetPath, OnAssetLoaded inAssetCallback = {})
        : AssetPath(std::move(inAssetPath)), AssetCallback(std::move(inAssetCallback))
    {
    }

    std::string FullAssetPath() const { return AssetBundleUtil::ToFullAssetPath(AssetPath); }

    const std::string AssetPath;
    const OnAssetLoaded AssetCallback;
};

}
