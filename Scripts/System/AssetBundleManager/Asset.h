#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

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
    // The asset comes to stand there, which must outlive the loading; none when it is of another kind.
    template<class T>
    Asset(std::string inAssetPath, Ref<T>& outAsset)
        : Asset(std::move(inAssetPath), [&outAsset](Object* asset) { outAsset = dynamic_cast<T*>(asset); })
    {
    }

    std::string FullAssetPath() const { return AssetBundleUtil::ToFullAssetPath(AssetPath); }

    const std::string AssetPath;
    const OnAssetLoaded AssetCallback;
};

}
