#pragma once

#include "Engine/Store/Store.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseScrollView.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

struct MobileShopPurchasePopupArguments final : AbstractPopupArguments {
    explicit MobileShopPurchasePopupArguments(std::vector<StoreProduct> inProducts) : ProductList(std::move(inProducts))
    {
    }

    std::vector<StoreProduct> ProductList;
};

// The amounts in which the paid currency is sold. It never talks to the store: MobileShopManager does.
class MobileShopPurchasePopup final : public AbstractPopupWith<MobileShopPurchasePopupArguments> {
    COMPONENT(MobileShopPurchasePopup, AbstractPopup)
public:
    using Arguments = MobileShopPurchasePopupArguments;

    // The store's id of each product whose button is tapped.
    const Observable<std::string>& PurchaseObservable() const { return m_purchaseSubject; }

private:
    void onAwake() override;
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void showGold() const;
    const MobileShopPurchaseItemData& itemOf(const MobileShopPurchaseScrollItem& inRow) const;

    Ref<Button> m_lawButton;
    Ref<Text> m_goldText;
    Ref<MobileShopPurchaseScrollView> m_scrollView;
    std::vector<MobileShopPurchaseItemData> m_itemDataList;
    Subject<std::string> m_purchaseSubject;
};

}
