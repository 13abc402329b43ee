/*
 * Gives parts of a screen lifetimes of their own: a part is used through the same interface as the
 * main container, and can be disposed while the parent goes on. As the parent is any
 * ILoadedAssetContainer, sub containers can be nested.
 */
#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/System/AssetBundleManager/Containers/IAssetContainer.h"

namespace Morvek {

// Counts the uses of one part of a screen, and holds its assets in the screen's container.
class LoadedAssetSubContainer final : public ILoadedAssetContainer {
public:
    void Initialize(Shared<ILoadedAssetContainer> inParentContainer);

    bool IsInitialized() const override { return m_isInitialized; }
    bool IsDisposed() const override { return m_isDisposed; }
    std::vector<std::string> UnregisteredAssetPaths() const override;
    void ReserveAsset(const std::string& inAssetPath, OnAssetLoaded inOnRegistered) override;
    void RegisterAsset(const std::string& inAssetPath, Object* inAsset) override;
    bool UnloadAsset(const std::string& inAssetPath) override;
    void UnloadUnusedAssetBundle() override;
    void UnloadAllAssetsAndAssetBundles() override;
    bool HasAsset(const std::string& inAssetPath) const override;
    using IAssetContainer::GetAsset;
    Object* GetAsset(const std::string& inAssetPath) const override;
    void Dispose() override;

private:
    void check() const;

    // Set from Initialize to Dispose. Shared ownership keeps the object in memory, but doesn't
    // stop others from disposing it.
    Shared<ILoadedAssetContainer> m_parentAssetContainer;
    // Uses by path. An entry at 0 stays until the unused ones are removed.
    OrderedMap<std::string, int> m_assetRefCountDic;
    bool m_isInitialized = false;
    bool m_isDisposed = false;
};

}
