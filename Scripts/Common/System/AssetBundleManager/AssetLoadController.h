#pragma once

#include "Scripts/Common/System/AssetBundleManager/LoadedAssetContainer.h"

namespace Morvek {

// Through this a screen asks for its assets, which the container holds.
class AssetLoadController final : public Counted {
public:
    void Initialize(Shared<ILoadedAssetContainer> inContainer) { m_loadedAssetContainer = std::move(inContainer); }
    void Dispose() { m_loadedAssetContainer = {}; }

private:
    Shared<ILoadedAssetContainer> m_loadedAssetContainer;
};

}
