/*
 * Declares the record of a product, the row that shows it and the list of such rows. Set copies a
 * record's texts into the labels and the row keeps no record, so the list's owner has to hold
 * them.
 */
#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// A product that both the store and the game's server offer, in the server's words.
struct MobileShopPurchaseItemData {
    std::string Name;
    std::string Description;
    // Text, not a number: it goes to the label unchanged.
    std::string Price;
    std::string StoreProductId;
};

class MobileShopPurchaseScrollItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(MobileShopPurchaseScrollItem, AbstractScrollViewGenericsItem)
public:
    void Set(const MobileShopPurchaseItemData& inItem, bool inCanPurchase) const;
    const Observable<Unit>& PurchaseObservable() const;

private:
    Ref<Text> m_nameText, m_descriptionText, m_priceText;
    Ref<Button> m_purchaseButton;
};

class MobileShopPurchaseScrollView final : public AbstractScrollViewGenerics<MobileShopPurchaseScrollItem> {
    COMPONENT(MobileShopPurchaseScrollView, AbstractScrollview)
};

}
