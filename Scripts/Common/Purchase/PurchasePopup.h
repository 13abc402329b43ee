#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Trade/ShopApi.h"

namespace Engine {
class Text;
}

namespace Morvek {

class PurchaseScrollViewContent;

struct PurchasePopupArguments final : AbstractPopupArguments {
    // The popup asks the server what sells this consumable.
    explicit PurchasePopupArguments(int inConsumableId) : ConsumableId(inConsumableId) { }
    // The server has been asked already.
    explicit PurchasePopupArguments(AbstractShopApi inOffer) : Offer(std::move(inOffer)) { }

    int ConsumableId = 0;
    std::optional<AbstractShopApi> Offer;
};

// Sells a few goods for the paid currency, outside the shop. Its opener closes it when they are out of date.
class PurchasePopup final : public AbstractPopupWith<PurchasePopupArguments> {
    COMPONENT(PurchasePopup, AbstractPopup)
public:
    using Arguments = PurchasePopupArguments;

    // After a purchase has been booked, and after one that was refused.
    const Observable<Unit>& OnRefreshObservable() const;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    Ref<PurchaseScrollViewContent> m_scrollViewContent;
    Ref<GameObject> m_koshuGoldGO, m_emptyWarning;
    Ref<Text> m_koshuGoldText;
};

}
