/*
 * Posts Google Play receipts to the game's server by two routes. A store purchase goes through
 * requestSpBuy, which only hands back the server's answer, while a purchase that the plug-in
 * reports goes through PurchaseApplicationGPP, which credits, announces, consumes and tracks it.
 * Both send the purchase's JSON text with its signature through postReceipt.
 */
#include "Scripts/Common/Purchase/Store/MobileShopGooglePlay.h"

#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

static Task<SpBuyandroidApi> postReceipt(const std::string& inReceipt, const std::string& inSignature,
                                         CancellationToken inToken)
{
    return RequestManager::Instance()->PostRequestAsync<SpBuyandroidApi>(
        "/sp/buyandroid", std::move(inToken), {{"receipt", inReceipt}, {"signature", inSignature}});
}

MobileShopGooglePlay::MobileShopGooglePlay(GameObject& ioManagerObject)
    : m_mobileShopGpp(&ioManagerObject.GetOrAddComponent<MobileShopGPP>())
{
    m_mobileShopGpp->Initialize(*this);
}

Task<> MobileShopGooglePlay::initializeFreeIAP(CancellationToken inToken)
{
    std::vector<std::string> productIds;
    for (const auto& product : PlayerData::Current().LoginStartApi->tier_list->free)
        productIds.push_back(product.store_product_id);
    return m_mobileShopGpp->SendInitializeDataToPlugin(std::move(productIds), std::move(inToken));
}

Task<std::optional<AbstractSpBuy>> MobileShopGooglePlay::requestSpBuy(StoreProduct inProduct, CancellationToken inToken)
{
    // The receipt is JSON whose Payload is JSON held as text, and the json inside that is text
    // again, so each layer needs its own parse. The innermost text is posted as it stands, because
    // the signature belongs to exactly those characters.
    const JsonValue payload = JsonValue::Parse(JsonValue::Parse(inProduct.receipt)["Payload"].ToText());
    const std::string purchaseData = payload["json"].ToText();
    // Nothing is posted for a pending order; the empty result tells the caller that there is no
    // answer to credit.
    if (JsonValue::Parse(purchaseData)["purchaseState"].Int() == StoreOrder::PENDING)
        co_return std::nullopt;
    co_return co_await postReceipt(purchaseData, payload["signature"].ToText(), inToken);
}

Task<> MobileShopGooglePlay::PurchaseApplicationGPP(ProductGPP inProduct, CancellationToken inToken)
{
    if (IsPurchasing())
        co_await WaitUntil([this] { return !IsPurchasing(); }, inToken);
    m_isCrediting = true;
    // Clears the flag however the coroutine ends, so that a failed request or a cancellation does
    // not leave it set.
    const Finally endTurn([this] { m_isCrediting = false; });

    co_await requireSendable(!inProduct.OriginalJson.empty(), inToken);
    const SpBuyandroidApi response = co_await postReceipt(inProduct.OriginalJson, inProduct.Signature, inToken);
    const int gain = co_await credit(*response.currency, inToken);
    m_onPurchaseByRewardSubject.Send(gain);
    // Comes after the credit: if an earlier step throws, the plug-in is not told to consume the
    // purchase. The product is copied here, since the tracking below still reads it.
    co_await m_mobileShopGpp->SendServerResponseToPlugin(inProduct, inToken);
    tracking(inProduct.PurchaseToken, inProduct.ProductId, response.purchase_price, gain);
}

}
