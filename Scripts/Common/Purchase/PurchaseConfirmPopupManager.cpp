/*
 * Three entry points ask the shop repository for an offer, by shop id, by consumable or for
 * events, and hand it to one shared routine. That routine builds the popup, from the stock view or
 * from an override asset, and ties its streams to the manager's subjects. Screens can therefore
 * subscribe to the manager once and need not know each popup.
 */
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"

#include "Scripts/Api/Repository/Trade/ShopApiRepository.h"
#include "Scripts/Common/Purchase/PurchasePopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(PurchaseConfirmPopupManager)

Task<> PurchaseConfirmPopupManager::OpenByShopId(int inShopId, CancellationToken inToken)
{
    co_await createPopup(co_await ShopApiRepository::One(inShopId, inToken), inToken);
}

Task<> PurchaseConfirmPopupManager::OpenByConsumableId(int inConsumableId, CancellationToken inToken)
{
    co_await createPopup(co_await ShopApiRepository::KindByConsumable(inConsumableId, inToken), inToken);
}

Task<> PurchaseConfirmPopupManager::OpenByEventId(CancellationToken inToken)
{
    co_await createPopup(co_await ShopApiRepository::ListByEventId(inToken), inToken);
}

Task<> PurchaseConfirmPopupManager::createPopup(AbstractShopApi inOffer, CancellationToken inToken)
{
    // Held by scope: the lock lasts through the loading of the view, until the streams are joined
    // and the opening is announced.
    const InputLock lock;
    const auto arguments = Make<PurchasePopupArguments>(std::move(inOffer));
    Ref<PurchasePopup> popup;
    if (m_purchaseConfirmPopupOverridePath.empty()) {
        popup = co_await PopupManager::Instance()->Create(PopupInfoConstants::Purchase::MAIN, arguments, inToken);
    } else {
        const Ref<GameObject> view =
            co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(m_purchaseConfirmPopupOverridePath, inToken);
        popup = co_await PopupManager::Instance()->Create<PurchasePopup>(*view, arguments, inToken);
    }
    // The popup's refresh also follows a refused purchase, so listeners hear of that too. Closing
    // runs on the popup's own token, since the opener's may be cancelled by then.
    answer(popup->OnRefreshObservable(), [this, popup] {
        m_purchaseSubject.Send();
        popup->Close(popup->DestroyToken()).Forget();
    });
    answer(popup->OnClosedObservable(), [this] { m_closeSubject.Send(); });
    m_openSubject.Send();
}

}
