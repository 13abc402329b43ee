#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

class BgmExchangeScript;

// Shows instruments becoming a sword's music, and tells what was obtained.
class AdvBgmExchange final : public AdvBase {
    COMPONENT(AdvBgmExchange, AdvBase)
public:
    bool IsAbortable() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<BgmExchangeScript> m_bgmExchange;
    Ref<AdvCommonWindow> m_messageWindow;
};

}
