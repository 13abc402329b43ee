#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

class AbstractMobileShop;

// The one way to buy the paid currency. It owns the shop of the device's store, leads the player to its products, and
// tells what has arrived. It outlives restarts; there is none on a device without a store.
class MobileShopManager final : public SingletonMonoBehaviour<MobileShopManager> {
    COMPONENT(MobileShopManager, Component)
public:
    MobileShopManager();
    ~MobileShopManager() override;

    // After the login. Connects to the store, which delivers what was paid for and has not arrived yet.
    Task<> Initialize(CancellationToken inToken);
    // In Japanese the player's age is asked first. Done when the list is open; cancelled when the player doesn't get
    // that far.
    Task<> ShowPurchasePopup(CancellationToken inToken);

    bool IsOpenedCompletePopup() const { return m_completePopupCount > 0; }
    const Observable<Unit>& OnClosePurchaseCompleteObservable() const { return m_onClosePurchaseCompleteSubject; }

    // Gives up what is under way; the store keeps it for the next connection.
    void Reset();

private:
    void awake() override;
    void onDestroy() override { Reset(); }

    // Each is false when the flow ends there.
    static Task<bool> showAgeConfirmPopup(CancellationToken inToken);
    static Task<bool> showPurchaseAgeConfirmPopup(CancellationToken inToken);
    Task<> showPurchasePopup(CancellationToken inToken);
    Task<> purchase(std::string inProductId, CancellationToken inToken);
    Task<> showPurchaseCompletePopup(int inPreviousGold, CancellationToken inToken);
    Task<> showPurchaseNotification(int inGold, CancellationToken inToken);

    Shared<AbstractMobileShop> m_mobileShop;
    int m_completePopupCount = 0;
    Task<> m_lastNotification;
    Subject<> m_onClosePurchaseCompleteSubject;
};

}
