#pragma once

#include "Scripts/Common/Purchase/Goods/PurchaseResultPopupArguments.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class IconWarningMessage;

struct PurchaseKoshuGoldConfirmPopupArguments final : AbstractPopupArguments {
    explicit PurchaseKoshuGoldConfirmPopupArguments(GoodsData inGoods) : Goods(std::move(inGoods)) { }

    GoodsData Goods;
};

// The last step before goods are bought. While the player has too little of the paid currency, its button leads to
// the store instead.
class PurchaseKoshuGoldConfirmPopup final : public AbstractPopupWith<PurchaseKoshuGoldConfirmPopupArguments> {
    COMPONENT(PurchaseKoshuGoldConfirmPopup, AbstractPopup)
public:
    using Arguments = PurchaseKoshuGoldConfirmPopupArguments;

    // Each before the popup closes; the second when the player has read that the server refused.
    const Observable<Shared<PurchaseResultPopupArguments>>& OnPurchaseSuccessObservable() const
    {
        return m_onPurchaseSuccessSubject;
    }
    const Observable<Unit>& OnPurchaseFailureObservable() const { return m_onPurchaseFailureSubject; }

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void showBalance() const;
    Task<> purchase(CancellationToken inToken);

    Ref<Image> m_iconImage;
    Ref<Text> m_nameText, m_descriptionText, m_expirationText, m_purchaseNumText, m_unitText, m_priceText;
    Ref<Text> m_possessionCurrencyText, m_purchaseButtonText;
    std::vector<Ref<Text>> m_currencyUnitTextArray;
    Ref<Button> m_purchaseButton;
    Ref<IconWarningMessage> m_warningView;
    Subject<Shared<PurchaseResultPopupArguments>> m_onPurchaseSuccessSubject;
    Subject<> m_onPurchaseFailureSubject;
};

}
