/*
 * Opens the purchase popup for an item and is done once it is open, not when something is bought.
 */
#include "Scripts/Common/ItemUse/ItemPurchase.h"

#include "Scripts/Common/Purchase/PurchasePopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

Task<> OfferItemPurchase(int inItemId, std::function<void()> inOnRefresh, CancellationToken inToken)
{
    const Ref<PurchasePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Purchase::MAIN, Make<PurchasePopupArguments>(inItemId), inToken);
    // A refresh closes the popup in any case, but a cancelled token keeps the caller's callback
    // from running.
    popup->OnRefreshObservable().Subscribe(*popup, [=](Unit) {
        if (!inToken.IsCancelled())
            inOnRefresh();
        popup->Close(popup->DestroyToken()).Forget();
    });
}

}
