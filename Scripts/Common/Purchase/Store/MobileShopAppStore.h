#pragma once

#include "Scripts/Common/Purchase/Store/AbstractMobileShop.h"

namespace Morvek {

// Shows the server the payload of each receipt.
class MobileShopAppStore final : public AbstractMobileShop {
    Task<std::optional<AbstractSpBuy>> requestSpBuy(StoreProduct inProduct, CancellationToken inToken) override;
};

}
