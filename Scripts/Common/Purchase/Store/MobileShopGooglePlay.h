#pragma once

#include "Scripts/Common/Purchase/Store/AbstractMobileShop.h"
#include "Scripts/Common/Purchase/Store/MobileShopGPP.h"

namespace Morvek {

// The Android shop. It holds back purchases that are not paid yet, and has a second channel, the plug-in, for products
// that the store gives away.
class MobileShopGooglePlay final : public AbstractMobileShop {
public:
    explicit MobileShopGooglePlay(GameObject& ioManagerObject);

    // Credits a purchase that the plug-in has reported, as a reward, when no other is under way.
    Task<> PurchaseApplicationGPP(ProductGPP inProduct, CancellationToken inToken);

private:
    Task<std::optional<AbstractSpBuy>> requestSpBuy(StoreProduct inProduct, CancellationToken inToken) override;
    Task<> initializeFreeIAP(CancellationToken inToken) override;

    Ref<MobileShopGPP> m_mobileShopGpp;
};

}
