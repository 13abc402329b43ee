/*
 * Declares a popup without arguments that overrides four stages of its life; what the first stage
 * switches off, the last switches on again, so the two must change together.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

class WebViewController;

// The web site's legal notice on commercial transactions.
class MobileShopLawPopup final : public AbstractPopup {
    COMPONENT(MobileShopLawPopup, AbstractPopup)
private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<bool> onClosing(bool inIsClosedByCloseButton, CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;

    Ref<WebViewController> m_webViewController;
};

}
