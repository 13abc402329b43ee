#pragma once

#include "Scripts/Common/Adv/AdvBase.h"

namespace Morvek {

// A sword slides in over the screen, speaks one line, and leaves after a tap.
class AdvSimpleSlideIn final : public AdvBase {
    COMPONENT(AdvSimpleSlideIn, AdvBase)
public:
    static constexpr float SWORD_MOVE_DURATION = 1;
    static constexpr float WINDOW_FADE_DURATION = 1;

    bool IsBeforeFadeOut() const override { return false; }
    bool IsAfterFadeIn() const override { return false; }
    void SetAssetLoad(AssetList& ioAssetList) override;
    Task<> PlayAdv(CancellationToken inToken) override;

private:
    Ref<AdvSwordMessageWindow> m_swordMessageWindow;
    Ref<Image> m_swordImage;
    SwordLine m_line;
};

}
