#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// Shows plain texts over the screen, each until a tap.
class AdvSimpleMessage final : public AdvBase {
    COMPONENT(AdvSimpleMessage, AdvBase)
public:
    bool IsBeforeFadeOut() const override { return false; }
    bool IsAfterFadeIn() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<AdvCommonWindow> m_messageWindow;
};

}
