#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/System/AssetBundleManager/Containers/IAssetContainer.h"

namespace Morvek {

// Holds loaded assets by their paths, and the bundles behind them. The bundles that the scene itself came with when it
// was initialised are not its own: they stay.
class LoadedAssetContainer final : public ILoadedAssetContainer {
public:
    static Shared<LoadedAssetContainer> Create(); // initialised
    void Initialize();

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
    struct AssetData {
        Ref<Object> Asset;
        std::vector<OnAssetLoaded> OnRegistered;
        int RefCount = 0;
    };
    void check() const;
    void unloadBundles(const std::vector<std::string>& inAssetPaths, const std::vector<std::string>& inKeepBundles);

    std::vector<std::string> m_reservedAssetBundleList;
    int m_sceneChanges = 0; // at the beginning
    OrderedMap<std::string, AssetData> m_assetDataDic;
    bool m_isInitialized = false;
    bool m_isDisposed = false;
};

}
