#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Store/BillingPlugin.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MobileShopGooglePlay;

// A purchase that the plug-in reports.
struct ProductGPP {
    explicit ProductGPP(std::string_view inJson);

    std::string ProductId;
    int PurchaseState = 0;
    std::string PurchaseToken;
    std::string Signature;
    std::string OriginalJson;
};

// The bridge to the Android billing plug-in. It stands on the MobileShopManager's object, and connects once in a run.
class MobileShopGPP final : public Component, public IPluginReceiver {
    COMPONENT(MobileShopGPP, Component)
public:
    static constexpr std::string_view OK_STATUS = "0";
    static constexpr int MAX_RETRY_COUNT = 3;

    void Initialize(MobileShopGooglePlay& inShop);
    // Done when the plug-in has its connection and its product details, or has been given up.
    Task<> SendInitializeDataToPlugin(std::vector<std::string> inProductIds, CancellationToken inToken);
    // Done when the plug-in has consumed the purchase, or has failed to.
    Task<> SendServerResponseToPlugin(ProductGPP inProduct, CancellationToken inToken);

    void OnPluginMessage(std::string_view inCallback, const std::string& inText) override;

private:
    // A step of the set-up, which the plug-in repeats by itself.
    struct Step {
        // True when this result makes the game give up, which is reported once in a run.
        bool Hear(const std::string& inResult, std::string_view inFailureMessage);

        bool isComplete = false;
        int retryCount = 0;
        bool isErrorSent = false;
    };

    void onDestroy() override;

    MobileShopGooglePlay* m_mainShop = nullptr; // the manager on this object owns it
    Shared<BillingPlugin> m_googlePlayBilling;
    Step m_connection, m_details;
    bool m_isConsumeComplete = false;
    bool m_isLoggingAvailable = false;
};

}
