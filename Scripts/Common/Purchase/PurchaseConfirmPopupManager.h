#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

struct AbstractShopApi;

// How a screen sells goods without leaving: it asks the server what is on sale, and lists that in a PurchasePopup.
class PurchaseConfirmPopupManager final : public SingletonMonoBehaviour<PurchaseConfirmPopupManager> {
    COMPONENT(PurchaseConfirmPopupManager, Component)
public:
    // Each is done when the list is open.
    Task<> OpenByShopId(int inShopId, CancellationToken inToken);
    Task<> OpenByConsumableId(int inConsumableId, CancellationToken inToken);
    Task<> OpenByEventId(CancellationToken inToken); // of the running event

    // The asset path of a variant of the view Purchase/PurchasePopup; empty for that one itself.
    void SetOverridePurchaseConfirmPopupPath(std::string inOverridePath)
    {
        m_purchaseConfirmPopupOverridePath = std::move(inOverridePath);
    }

    // The server has answered a purchase, and the player's items are as it says.
    const Observable<Unit>& PurchaseObservable() const { return m_purchaseSubject; }
    const Observable<Unit>& OpenObservable() const { return m_openSubject; }
    // The list has closed, with a purchase or without.
    const Observable<Unit>& CloseObservable() const { return m_closeSubject; }

private:
    Task<> createPopup(AbstractShopApi inOffer, CancellationToken inToken);

    Subject<> m_purchaseSubject, m_openSubject, m_closeSubject;
    std::string m_purchaseConfirmPopupOverridePath;
};

}
