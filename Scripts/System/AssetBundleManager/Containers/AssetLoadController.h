#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetSubContainer.h"

namespace Morvek {

// Through this a screen asks for its assets:
//     loader->Register(path, [this](Sprite* icon) { ... });
//     co_await loader->Load(DestroyToken());
// Several controllers may share one container; each gives back only what it has taken.
class AssetLoadController final : public IAssetContainer {
public:
    // Without a container it makes one of its own.
    void Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer = {});
    bool IsInitialized() const { return bool(m_uses); }
    bool IsDisposed() const { return m_isDisposed; }

    void Register(const std::string& inAssetPath, OnAssetLoaded inOnLoaded = {});
    void Register(std::span<const Asset> inAssetList);
    void Register(std::span<const std::string> inAssetPaths);
    // Loads whatever is reserved in the container and not there yet.
    Task<> Load(CancellationToken inToken);

    // One asset: registers it, and gives it once it is there. Keeps the controller alive meanwhile.
    template<class T>
    Task<Ref<T>> LoadAsset(std::string inAssetPath, CancellationToken inToken)
    {
        Register(inAssetPath);
        return Then<Ref<T>>(Load(std::move(inToken)), [self = Shared(this), path = std::move(inAssetPath)] {
            return Ref<T>(self->template GetAsset<T>(path));
        });
    }

    // True from Register on.
    bool HasAsset(const std::string& inAssetPath) const override;
    using IAssetContainer::GetAsset;
    Object* GetAsset(const std::string& inAssetPath) const override;

    // True when this controller doesn't use the asset any more.
    bool UnloadAsset(const std::string& inAssetPath);
    int UnloadAssets(std::span<const std::string> inAssetPaths);
    void UnloadUnusedAssetBundle();
    void UnloadAllAssetsAndAssetBundles();
    // Cancels a running load and gives everything back.
    void Dispose();

private:
    // Throws before Initialize and after Dispose.
    LoadedAssetSubContainer& uses() const;

    bool m_isDisposed = false;
    CancellationSource m_tokenSource;
    Shared<ILoadedAssetContainer> m_loadedAssetContainer;
    bool m_isLoadedAssetContainerManaged = false;
    Shared<LoadedAssetSubContainer> m_uses; // counts what this controller has taken
};

}
