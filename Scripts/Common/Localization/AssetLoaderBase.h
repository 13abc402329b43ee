#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Localization/TermSourceMasterAsset.h"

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
    // None when there is no such asset.
    virtual Task<Ref<Object>> Load(std::string inResourcePath) = 0;
};

// From what is built into the program, at once.
class AssetLoaderResourceFolder final : public AssetLoaderBase {
public:
    Task<Ref<Object>> Load(std::string inResourcePath) override;
};

}
