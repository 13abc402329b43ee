/*
 * Declares a popup that is given two balances rather than a gain, which the .cpp works out as the
 * second minus the first.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class BeforeAfterAmount;

struct MobileShopPurchaseCompletePopupArguments final : AbstractPopupArguments {
    // The order matters: both are plain ints, so swapped arguments would still compile and would
    // show a negative gain.
    MobileShopPurchaseCompletePopupArguments(int inPrevious, int inNext)
        : PrevKoshuGold(inPrevious), NextKoshuGold(inNext)
    {
    }

    int PrevKoshuGold;
    int NextKoshuGold;
};

// Paid currency has arrived. Built into the program, since that may happen before anything is downloaded.
class MobileShopPurchaseCompletePopup final : public AbstractPopupWith<MobileShopPurchaseCompletePopupArguments> {
    COMPONENT(MobileShopPurchaseCompletePopup, AbstractPopup)
public:
    using Arguments = MobileShopPurchaseCompletePopupArguments;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<Text> m_messageText;
    Ref<BeforeAfterAmount> m_koshuGoldAmount;
};

}
