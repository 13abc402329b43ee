/*
 * Opens the purchase popup for an item and is done once that is created, not once it closes; a
 * refresh then runs the callback and closes the popup.
 */
#include "Scripts/Common/Popups/ItemUse/ItemPurchase.h"

#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/Purchase/PurchasePopup.h"

namespace Morvek {

Task<> OfferItemPurchase(int inItemId, std::function<void()> inOnRefresh, CancellationToken inToken)
{
    const Ref<PurchasePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Purchase::MAIN, Make<PurchasePopupArguments>(inItemId), inToken);
    popup->OnRefreshObservable().Subscribe(*popup, [=](Unit) {
        // A cancelled caller is no longer called back, but the popup still closes.
        if (!inToken.IsCancelled())
            inOnRefresh();
        popup->Close(popup->DestroyToken()).Forget();
    });
}

}
