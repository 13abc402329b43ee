#pragma once

#include "Engine/Assets/AssetBundle.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// An open bundle, whether its file is plain or encrypted.
class AbstractLoadedAssetBundle : public Counted {
public:
    const std::string Name; // that of its file: the bundle's name with the extension

    virtual bool IsStreamed() const { return false; }
    // With the objects that were taken from it, or without. Does nothing when the bundle is gone already.
    void Unload(bool inUnloadAllObjects);

    bool IsLoaded() const { return bool(m_assetBundle); }
    std::vector<std::string> GetAllScenePaths() const;
    // None when the bundle is gone, or holds no such asset of this type.
    template<class T>
    T* LoadAsset(const std::string& inAssetPath) const
    {
        return m_assetBundle ? m_assetBundle->Load<T>(inAssetPath) : nullptr;
    }

protected:
    explicit AbstractLoadedAssetBundle(AssetBundle& inAssetBundle)
        : Name(inAssetBundle.Name()), m_assetBundle(&inAssetBundle)
    {
    }

private:
    Ref<AssetBundle> m_assetBundle;
};

// Read from its file.
class LoadedAssetBundle final : public AbstractLoadedAssetBundle {
public:
    // None when the file is no whole bundle.
    static Shared<AbstractLoadedAssetBundle> Create(const std::filesystem::path& inAssetBundlePath);

private:
    using AbstractLoadedAssetBundle::AbstractLoadedAssetBundle;
};

}
