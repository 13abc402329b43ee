/*
 * Plays the billing service by turning the Store's open orders into callbacks with JSON texts.
 * Initializing stores the receiver's name, reports the connection and then each open order of the
 * given products; a later answer with product and signature confirms one of them. The callbacks
 * run inside these calls, so the receiver must be ready before it makes them.
 */
#include "Engine/Store/BillingPlugin.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Store/Store.h"

namespace Engine {

namespace {

constexpr int CONNECTION_ATTEMPTS = 4;
constexpr const char* SUCCESS = R"({"responseCode": 0, "debugMessage": ""})";
constexpr const char* UNAVAILABLE = R"({"responseCode": 2, "debugMessage": "The store does not answer"})";

std::string reportOf(const StoreOrder& inOrder)
{
    JsonValue report;
    report.Set("sku", inOrder.productId);
    report.Set("purchaseState", inOrder.purchaseState);
    report.Set("purchaseToken", inOrder.orderId);
    report.Set("signature", inOrder.Signature());
    // The report carries the order's own text beside its signature, and the state as it is stored.
    report.Set("json", inOrder.Text());
    return report.Write();
}

}

void BillingPlugin::InitializeBillingInJava(const std::vector<std::string>& inProductIds, std::string inReceiverName,
                                            bool inIsLogging)
{
    m_receiverName = std::move(inReceiverName);
    if (inIsLogging)
        send("callbackAddLogFromJava", "Connecting");
    if (Store::Current().connectionFailure) {
        // A failed connection is reported four times in a row, all within this call, and no orders
        // follow.
        for (int attempt = 0; attempt < CONNECTION_ATTEMPTS; ++attempt)
            send("callbackInitializeBillingFromJava", UNAVAILABLE);
        return;
    }
    send("callbackInitializeBillingFromJava", SUCCESS);
    send("callbackInitializeBillingDetailsFromJava", SUCCESS);
    // OpenOrders gives a list of its own, so a receiver may consume an order from within the
    // callback while this loop goes on.
    for (const StoreOrder& order : Store::OpenOrders()) {
        if (Contains(inProductIds, order.productId))
            send("callbackProcessPurchaseFromJava", reportOf(order));
    }
}

void BillingPlugin::RecieveServerResponseInJava(const std::string& inProductId, const std::string& inSignature)
{
    for (const StoreOrder& order : Store::OpenOrders()) {
        // Several orders of one product can be open at once; the signature tells which of them is
        // meant.
        if (order.productId == inProductId && order.Signature() == inSignature) {
            // The order is gone from the file before the receiver hears of it, so it won't find it
            // open any more.
            Store::Current().Confirm(order.orderId);
            send("callbackConsumeCompleteFromJava");
            return;
        }
    }
    send("callbackConsumeErrorFromJava", "There is no open order of " + inProductId);
}

void BillingPlugin::send(std::string_view inCallback, const std::string& inText) const
{
    // The receiver is looked up anew for each message, among root objects only. One without an
    // IPluginReceiver is passed over, and if several share the name, each of them hears it.
    for (const GameObject* const root : Scenes::Roots()) {
        if (const auto receiver = root->Name() == m_receiverName ? root->GetComponent<IPluginReceiver>() : nullptr)
            receiver->OnPluginMessage(inCallback, inText);
    }
}

}
