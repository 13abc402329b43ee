#pragma once

#include "Engine/Store/StoreOrder.h"
#include "Engine/Tasks/Task.h"

namespace Engine {

struct StoreProduct {
    struct Metadata {
        std::string title;
        double localizedPrice = 0;
        std::string isoCurrencyCode;
        std::string localizedPriceText;

        RECORD(Metadata, title, localizedPrice, isoCurrencyCode, localizedPriceText)
    };

    std::string id;
    Metadata metadata;
    bool isAvailable = false; // the store knows it
    // Of a purchase that is being delivered.
    std::string receipt;
    std::string transactionId;

    bool HasReceipt() const { return !receipt.empty(); }
};

enum class ConnectionFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown };
enum class PurchaseFailureReason { PurchasingUnavailable, ProductUnavailable, UserCancelled, PaymentDeclined };

struct PurchaseFailureDescription {
    std::string message;
    std::string productId;
    PurchaseFailureReason reason;
};

class IStoreListener : public Counted {
public:
    virtual void OnInitialized(const std::vector<StoreProduct>& inProducts) = 0;
    virtual void OnInitializeFailed(ConnectionFailureReason inReason, const std::string& inMessage) = 0;
    // The purchase stays open, and comes again with every connection, until it is confirmed.
    virtual void ProcessPurchase(const StoreProduct& inProduct) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& inProduct, PurchaseFailureReason inReason) = 0;
    virtual void OnPurchaseFailed(const StoreProduct& inProduct, const PurchaseFailureDescription& inDescription) = 0;
};

// The device's store for consumable products. On a desktop it is simulated, and no money changes hands: it sells what
// the resource "Store/Products" lists, asks on a StoreSheet, and keeps its open orders in the persistent folder.
class Store final : public Counted {
public:
    static Store& Current();

    // Tells the listener the products, then delivers their open orders. What was to be paid later is paid by now.
    void Connect(const std::vector<std::string>& inProductIds, Shared<IStoreListener> inListener);
    void Disconnect() { m_listener = {}; }
    // Ends with a delivery or a failure, unless the token takes the sheet away first.
    void Purchase(const StoreProduct& inProduct, CancellationToken inToken);
    void Confirm(std::string_view inOrderId);

    static std::vector<StoreOrder> OpenOrders();
    static StoreOrder AddOrder(std::string inProductId, int inState = StoreOrder::PAID); // also one made elsewhere

    // For whoever plays the phone.
    std::optional<ConnectionFailureReason> connectionFailure;
    std::optional<PurchaseFailureReason> paymentFailure;

private:
    Task<> ask(StoreProduct inProduct, CancellationToken inToken);
    void deliver(StoreProduct inProduct, const StoreOrder& inOrder) const;

    Shared<IStoreListener> m_listener;
};

}
