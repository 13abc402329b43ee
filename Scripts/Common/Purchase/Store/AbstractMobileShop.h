#pragma once

#include "Engine/Store/Store.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Records/Account/SpBuyApi.h"

namespace Morvek {

// The details of a ShopBillingException. The first two stop the game; the others are only reported.
enum class BillingFailure { Offline = 1, NoReceipt = 2, Connection = 3, Purchase = 5, Plugin = 6, ProductData = 7 };
void ReportBillingFailure(BillingFailure inFailure, std::string inMessage);

// Sells the paid currency through the device's store. Each receipt goes to the game's server, one at a time; the
// currency is booked from its reply, and only then is the purchase confirmed. What is not confirmed, the store
// delivers again at the next start.
class AbstractMobileShop : public IStoreListener {
public:
    static constexpr std::string_view REWARD_SUFFIX = ".rew";
    static constexpr const char* PRODUCT_NAME_FORMAT = "甲州金{0}朱";

    // After each login.
    Task<> Initialize(CancellationToken inToken);
    // Gives up all that is under way: the game starts over, or ends.
    void Reset();
    // Cancelled by Reset.
    CancellationToken SessionToken() const { return m_session.Token(); }

    // Cheapest first; empty when the store has failed.
    const std::vector<StoreProduct>& ProductList() const { return m_productList; }
    // Ignored during another purchase, and for what is not listed.
    void Purchase(const std::string& inProductId);
    // From the start of a purchase until it has ended in any way that lets the game go on.
    bool IsPurchasing() const { return m_isAskingStore || m_isCrediting || !m_transactionsInHand.empty(); }

    const Observable<int>& OnPurchaseByNormalAsObservable() const { return m_onPurchaseByNormalSubject; } // gold before
    const Observable<int>& OnPurchaseByRewardAsObservable() const { return m_onPurchaseByRewardSubject; } // gold gained
    const Observable<Unit>& OnPurchaseFailedAsObservable() const { return m_onPurchaseFailedSubject; }

    void OnInitialized(const std::vector<StoreProduct>& inProducts) final;
    void OnInitializeFailed(ConnectionFailureReason inReason, const std::string& inMessage) final;
    void ProcessPurchase(const StoreProduct& inProduct) final;
    void OnPurchaseFailed(const StoreProduct& inProduct, PurchaseFailureReason inReason) final;
    void OnPurchaseFailed(const StoreProduct& inProduct, const PurchaseFailureDescription& inDescription) final;

protected:
    // None when no request was made: the purchase stays open.
    virtual Task<std::optional<AbstractSpBuy>> requestSpBuy(StoreProduct inProduct, CancellationToken inToken) = 0;
    virtual Task<> initializeFreeIAP(CancellationToken inToken) { return {}; }

    // Comes back only when there is a network and a receipt.
    static Task<> requireSendable(bool inHasReceipt, CancellationToken inToken);
    // Returns the gold gained.
    static Task<int> credit(RCurrency inCurrency, CancellationToken inToken);
    static void tracking(const std::string& inOrderId, const std::string& inProductId, const std::string& inPrice,
                         int inGain);

    bool m_isCrediting = false;
    Subject<int> m_onPurchaseByRewardSubject;

private:
    static Task<bool> retryInternet(CancellationToken inToken);
    Task<> purchaseApplication(StoreProduct inProduct, CancellationToken inToken);
    static Task<std::optional<AbstractSpBuy>> requestEditorBuy(StoreProduct inProduct, CancellationToken inToken);
    Task<int> purchaseComplete(AbstractSpBuy inResponse, StoreProduct inProduct, CancellationToken inToken);
    void failPurchase(PurchaseFailureReason inReason, std::string inMessage);

    std::vector<StoreProduct> m_productList;
    bool m_isStoreInitialized = false;
    bool m_isAskingStore = false;
    std::set<std::string> m_transactionsInHand; // being credited, or waiting for their turn
    CancellationSource m_session;
    Subject<int> m_onPurchaseByNormalSubject;
    Subject<> m_onPurchaseFailedSubject;
};

}
