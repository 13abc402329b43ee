#pragma once

#include "Scripts/Common/Tutorial/Fox/MessageFox.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Popups/PopupInfo.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

class FoxPopupContent;

struct FoxPopupArguments final : AbstractPopupArguments {
    static constexpr bool DEFAULT_DISABLE_BG_MASK = false;
    explicit FoxPopupArguments(bool inDisableBgMask = DEFAULT_DISABLE_BG_MASK) : DisableBgMask(inDisableBgMask) { }

    const bool DisableBgMask;
};

// The fox explains a feature with pictures, and the popup closes when he has left. Those of the game are listed in
// PopupInfoConstants::Tutorial; their views begin with Tutorial/FoxPopup. It follows every fox: no other may speak
// meanwhile.
class FoxPopup final : public AbstractPopupWith<FoxPopupArguments> {
    COMPONENT(FoxPopup, AbstractPopup)
public:
    using Arguments = FoxPopupArguments;

    // Opens one, and when it has closed tells the server that the player has seen that guide.
    static Task<> Explain(IPopupInfo<FoxPopup> inInfo, int inGuideNo, CancellationToken inToken);

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;

    void follow(MessageFox::FoxAction inAction);
    Task<> leave();
    Task<> fadeBgMask(float inAlpha);
    Task<> fade(CanvasGroup& ioGroup, float inAlpha) const;

    Ref<CanvasGroup> m_bgMaskCanvasGourp;
    Ref<CanvasGroup> m_contentCanvasGourp;
    Ref<RectTransform> m_foxAnchorRT;
    Ref<FoxPopupContent> m_popupContent;
};

}
