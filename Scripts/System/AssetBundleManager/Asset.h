#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

// Who is told of a loaded asset takes it as what it is. [](Sprite* icon) gets none when there is no such picture;
// [](GameObject& prefab) fails with a name then.
class OnAssetLoaded : public std::function<void(Object*)> {
public:
    OnAssetLoaded() = default;
    template<class Taker>
    OnAssetLoaded(Taker inTaker) : function(as(std::function(std::move(inTaker))))
    {
    }

private:
    static function as(function inTake) { return inTake; }
    template<class T>
    static function as(std::function<void(T*)> inTake)
    {
        return [take = std::move(inTake)](Object* asset) { take(dynamic_cast<T*>(asset)); };
    }
    template<class T>
    static function as(std::function<void(T&)> inTake)
    {
        return [take = std::move(inTake)](Object* asset) { take(*Ref<T>(dynamic_cast<T*>(asset))); };
    }
};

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
        : Asset(std::move(inAssetPath), [&outAsset](T* asset) { outAsset = asset; })
    {
    }

    std::string FullAssetPath() const { return AssetBundleUtil::ToFullAssetPath(AssetPath); }

    const std::string AssetPath;
    const OnAssetLoaded AssetCallback;
};

}
