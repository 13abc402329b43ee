/*
 * Writes a product into a row's texts and enables its button only when the product may be bought.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseScrollView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(MobileShopPurchaseScrollItem, m_nameText, m_descriptionText, m_priceText, m_purchaseButton)
VIEW(MobileShopPurchaseScrollView)

void MobileShopPurchaseScrollItem::Set(const MobileShopPurchaseItemData& inItem, bool inCanPurchase) const
{
    m_nameText->SetText(inItem.Name);
    m_descriptionText->SetText(inItem.Description);
    m_priceText->SetText(inItem.Price);
    m_purchaseButton->SetInteractable(inCanPurchase);
}

// The click carries no product, so the listener has to find out which item the row stands for.
const Observable<Unit>& MobileShopPurchaseScrollItem::PurchaseObservable() const { return m_purchaseButton->Clicked(); }

}
