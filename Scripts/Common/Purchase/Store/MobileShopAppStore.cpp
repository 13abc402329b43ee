/*
 * Takes the payload out of the store's JSON receipt and posts that alone to the server.
 */
#include "Scripts/Common/Purchase/Store/MobileShopAppStore.h"

#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

Task<std::optional<AbstractSpBuy>> MobileShopAppStore::requestSpBuy(StoreProduct inProduct, CancellationToken inToken)
{
    const JsonValue receipt = JsonValue::Parse(inProduct.receipt);
    // Thrown before any request is made, so the purchase stays unconfirmed.
    if (!receipt.Contains("Payload"))
        throw JsonException("The receipt has no payload");
    co_return co_await RequestManager::Instance()->PostRequestAsync<SpBuyiosApi>(
        "/sp/buyios", inToken, {{"receipt", receipt["Payload"].ToText()}});
}

}
