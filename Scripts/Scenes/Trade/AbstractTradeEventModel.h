#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

// An event that has a tab of its own on the trade screen.
class AbstractTradeEventModel : public Counted {
public:
    virtual std::string EventTabPrefabPath() const = 0; // of a view with an AbstractTradeTab
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList) const = 0;
};

}
