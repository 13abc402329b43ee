#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Localization/Sources/TermSourceMasterAsset.h"

namespace Morvek {

struct AssetLoadParameters {
    AssetLoadType load_type = AssetLoadType::ResourceFolder;
    std::string language_name;
    std::string resource_path;

    // From a bundle, in the current language.
    static AssetLoadParameters DefaultAssetBundle(std::string inResourcePath);
};

// One way to get a stored asset. Made anew for each load.
class AssetLoaderBase : public Counted {
public:
    void Setup(AssetLoadParameters inParams) { m_parameters = std::move(inParams); }
    const AssetLoadParameters& Parameters() const { return m_parameters; }

    // None when there is no such asset.
    Task<Ref<Object>> Load();
    bool IsDone() const { return m_isDone; }
    // None when it is of another kind.
    template<class T>
    T* GetLoadedAsset() const
    {
        return dynamic_cast<T*>(m_loadedObject.Get());
    }

protected:
    virtual Task<Ref<Object>> loadAsset() = 0;

private:
    AssetLoadParameters m_parameters;
    Ref<Object> m_loadedObject;
    bool m_isDone = false;
};

// From what is built into the program, at once.
class AssetLoaderResourceFolder final : public AssetLoaderBase {
protected:
    Task<Ref<Object>> loadAsset() override;
};

}
