#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

// Where a screen reads the assets that it has asked for.
class IAssetContainer : public Counted {
public:
    virtual bool HasAsset(const std::string& inAssetPath) const = 0;
    // None when it isn't there, or not yet.
    virtual Object* GetAsset(const std::string& inAssetPath) const = 0;
    // None also for an asset of another type.
    template<class T>
    T* GetAsset(const std::string& inAssetPath) const
    {
        return dynamic_cast<T*>(GetAsset(inAssetPath));
    }
};

// Counts who uses which asset, and lets go of bundles that nobody uses any more. It works from Initialize to Dispose.
class ILoadedAssetContainer : public IAssetContainer {
public:
    virtual bool IsInitialized() const = 0;
    virtual bool IsDisposed() const = 0;
    // Reserved, and still to be loaded.
    virtual std::vector<std::string> UnregisteredAssetPaths() const = 0;

    // Counts a use of an asset that may come later. The callback is told at once when it is there.
    virtual void ReserveAsset(const std::string& inAssetPath, OnAssetLoaded inOnRegistered) = 0;
    // Brings the asset: the use that was reserved, or a new one.
    virtual void RegisterAsset(const std::string& inAssetPath, Object* inAsset) = 0;
    // Counts a use of an asset that was loaded, whichever load has brought it first: each brings sprites of its own.
    void KeepAsset(const std::string& inAssetPath, Object* inAsset);
    // True when that was the last use.
    virtual bool UnloadAsset(const std::string& inAssetPath) = 0;
    virtual int UnloadAssets(std::span<const std::string> inAssetPaths);
    virtual void UnloadUnusedAssetBundle() = 0;
    virtual void UnloadAllAssetsAndAssetBundles() = 0;
    virtual void Dispose() = 0;
};

}
