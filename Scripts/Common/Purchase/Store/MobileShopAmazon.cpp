/*
 * Posts the store's receipt text to the server unparsed and returns the reply, from which the base
 * class credits the gold.
 */
#include "Scripts/Common/Purchase/Store/MobileShopAmazon.h"

#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

Task<std::optional<AbstractSpBuy>> MobileShopAmazon::requestSpBuy(StoreProduct inProduct, CancellationToken inToken)
{
    co_return co_await RequestManager::Instance()->PostRequestAsync<SpBuyamazonApi>("/sp/buyamazon", inToken,
                                                                                    {{"receipt", inProduct.receipt}});
}

}
