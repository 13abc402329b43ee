#pragma once

#include "Scripts/Story/AdvBase.h"

namespace Morvek {

// A stand-in for the fortune draw of the new year: it shows nothing, draws nothing and is over at once.
class AdvOmikuji final : public AdvBase {
    COMPONENT(AdvOmikuji, AdvBase)
public:
    void SetAssetLoad(AssetList& ioAssetList) override { }
    Task<> PlayAdv(CancellationToken inToken) override { return {}; }
};

}
