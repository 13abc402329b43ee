#pragma once

#include "Scripts/Common/Purchase/Store/AbstractMobileShop.h"

namespace Morvek {

// Shows the server each receipt whole.
class MobileShopAmazon final : public AbstractMobileShop {
    Task<std::optional<AbstractSpBuy>> requestSpBuy(StoreProduct inProduct, CancellationToken inToken) override;
};

}
