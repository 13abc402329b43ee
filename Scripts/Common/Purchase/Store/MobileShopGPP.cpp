/*
 * Bridges the shop to a Google Play billing plugin in Java. Calls go out through the plugin
 * object; answers come back as named text messages, which set flags that the waiting tasks watch.
 * Initialize has to come first, as it supplies both the shop and the plugin. Setup has two steps,
 * connection and product details, and a purchase message starts the shop's own crediting task.
 */
#include "Scripts/Common/Purchase/Store/MobileShopGPP.h"

#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Purchase/Store/MobileShopGooglePlay.h"

namespace Morvek {

VIEW(MobileShopGPP, m_isLoggingAvailable)

ProductGPP::ProductGPP(std::string_view inJson)
{
    const JsonValue report = JsonValue::Parse(inJson);
    ProductId = report["sku"].ToText();
    PurchaseState = report["purchaseState"].Int();
    PurchaseToken = report["purchaseToken"].ToText();
    Signature = report["signature"].ToText();
    OriginalJson = report["json"].ToText();
}

void MobileShopGPP::Initialize(MobileShopGooglePlay& inShop)
{
    // In the editor the plugin is not created, and SendInitializeDataToPlugin then returns at
    // once.
    if (DeviceData::IsEditor())
        return;
    m_mainShop = &inShop;
    // The plugin is kept when Initialize runs again, while the shop is replaced.
    if (!m_googlePlayBilling)
        m_googlePlayBilling = BillingPlugin::CreateGooglePlayBillingInJava();
}

void MobileShopGPP::onDestroy()
{
    if (m_googlePlayBilling && m_connection.isComplete)
        m_googlePlayBilling->DestroyConnectionInJava();
    m_googlePlayBilling = {};
}

Task<> MobileShopGPP::SendInitializeDataToPlugin(std::vector<std::string> inProductIds, CancellationToken inToken)
{
    // One finished step is enough to return, so a setup that has got that far is not started
    // again.
    if (!m_googlePlayBilling || inProductIds.empty() || m_connection.isComplete || m_details.isComplete)
        co_return;
    m_googlePlayBilling->InitializeBillingInJava(inProductIds, GetGameObject().Name(), m_isLoggingAvailable);
    const auto isSetUp = [this] { return m_connection.isComplete && m_details.isComplete; };
    // The answers may already have come within the call above.
    if (!isSetUp())
        co_await WaitUntil(isSetUp, inToken);
}

Task<> MobileShopGPP::SendServerResponseToPlugin(ProductGPP inProduct, CancellationToken inToken)
{
    m_isConsumeComplete = false; // first: the answer may come within the call
    m_googlePlayBilling->RecieveServerResponseInJava(inProduct.ProductId, inProduct.Signature);
    co_await WaitUntil([this] { return m_isConsumeComplete; }, inToken);
}

void MobileShopGPP::OnPluginMessage(std::string_view inCallback, const std::string& inText)
{
    if (inCallback == "callbackInitializeBillingFromJava") {
        // True means the connection has been given up. The details can't be expected after that,
        // so their step is ended as well; otherwise the setup task would wait on.
        if (m_connection.Hear(inText, "GPP - callbackInitializeBillingFromJava - BillingClient"))
            m_details.isComplete = true;
    } else if (inCallback == "callbackInitializeBillingDetailsFromJava") {
        m_details.Hear(inText, "GPP - callbackInitializeBillingDetailsFromJava - SkuDetails");
    } else if (inCallback == "callbackProcessPurchaseFromJava") {
        // Runs on the shop's session token, so the shop's Reset cancels it.
        m_mainShop->PurchaseApplicationGPP(ProductGPP(inText), m_mainShop->SessionToken()).Forget();
    } else if (inCallback == "callbackConsumeCompleteFromJava") {
        m_isConsumeComplete = true;
    } else if (inCallback == "callbackConsumeErrorFromJava") {
        ReportBillingFailure(BillingFailure::Plugin, inText);
        // A failed consumption also ends the wait in SendServerResponseToPlugin, which would
        // otherwise go on until cancelled.
        m_isConsumeComplete = true;
    } else if (inCallback == "callbackProcessPurchaseErrorFromJava") {
        ReportBillingFailure(BillingFailure::Plugin, inText);
    } else if (inCallback == "callbackEmptyProductDataFromJava") {
        ReportBillingFailure(BillingFailure::ProductData,
                             "課金の「OnInitialized」で商品情報をうまく取得できませんでした");
    }
}

// Takes one answer for a setup step and returns true just when it gives the step up. Success
// completes the step and clears the count, so failures add up only while no success comes between
// them.
bool MobileShopGPP::Step::Hear(const std::string& inResult, std::string_view inFailureMessage)
{
    const JsonValue result = JsonValue::Parse(inResult);
    const std::string code = result["responseCode"].ToText();
    if (code == OK_STATUS) {
        isComplete = true;
        retryCount = 0;
        return false;
    }
    // Compared before it is raised: if the maximum were 3, the first three failures would pass
    // silently and the fourth would go on below.
    if (retryCount++ < MAX_RETRY_COUNT)
        return false;
    retryCount = 0;
    // A step reports its failure once; later runs of failures start the count again and stay
    // silent.
    if (std::exchange(isErrorSent, true))
        return false;
    // Giving up counts as complete, so that whoever waits for the setup can go on.
    isComplete = true;
    ReportBillingFailure(BillingFailure::Connection,
                         Format("{0}の失敗が発生したので、リトライする。responseCode:{1}, debugMessage:{2}",
                                inFailureMessage, code, result["debugMessage"].ToText()));
    return true;
}

}
