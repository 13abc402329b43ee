#pragma once

#include "Scripts/Common/Purchase/Goods/PurchaseResultPopupArguments.h"

namespace Morvek {

// Buys one row of the shop, in the way of the platform.
class PurchasePresenter {
public:
    struct Outcome {
        Shared<PurchaseResultPopupArguments> result; // none unless the goods were bought
        bool isRefused = false;                      // by the server: the shop has changed
    };

    // Nothing can be touched meanwhile. With too little of the paid currency nothing is sent, and the player is asked
    // whether to buy some.
    static Task<Outcome> ExecutePurchase(GoodsData inGoods, CancellationToken inToken);

private:
    static Task<Outcome> payWithKoshuGold(GoodsData inGoods, CancellationToken inToken);
    static Task<Outcome> payOnTheWeb(GoodsData inGoods, CancellationToken inToken);
};

// The web platform's payment service, which the page around the web build provides.
class Payment {
public:
    enum Result { FAILED = 0, PURCHASED = 1, CANCELLED = 2 };

    struct PurchaseData {
        int ShopId;
        int Price;
        std::string Name, Description;
        int PossessionCurrency;
        std::string Scene, Time, ImageUrl;
    };
    using Service = std::function<Task<Result>(PurchaseData, CancellationToken)>;

    // Without one, every payment fails.
    static void SetService(Service inService);
    static Task<Result> Pay(const GoodsData& inGoods, CancellationToken inToken);
};

}
