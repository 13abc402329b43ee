#pragma once

#include "Engine/Core/Counted.h"

namespace Engine {

// A component that hears what a plug-in sends to its object: the name of a callback, and one text.
class IPluginReceiver {
public:
    virtual ~IPluginReceiver() = default;
    virtual void OnPluginMessage(std::string_view inCallback, const std::string& inText) = 0;
};

// The second way into the Android store, for products that are given there and never bought in the game. Simulated:
// it reports the Store's open orders of these products when it connects, and answers within each call.
class BillingPlugin final : public Counted {
public:
    static Shared<BillingPlugin> CreateGooglePlayBillingInJava() { return Make<BillingPlugin>(); }

    // The receiver is a root object of that name.
    void InitializeBillingInJava(const std::vector<std::string>& inProductIds, std::string inReceiverName,
                                 bool inIsLogging);
    // Consumes the order that was reported with this signature.
    void RecieveServerResponseInJava(const std::string& inProductId, const std::string& inSignature);
    void DestroyConnectionInJava() { m_receiverName.clear(); }

private:
    void send(std::string_view inCallback, const std::string& inText = {}) const;

    std::string m_receiverName;
};

}
