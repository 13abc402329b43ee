/*
 * Declares the goods list and its row, which the owner of the list fills and listens to. The row
 * keeps no goods of its own: Set copies them into the widgets, and a click tells only that the
 * button was pressed.
 */
#pragma once

#include "Scripts/Base/Tasks/AbstractAsyncHandler.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Button;
class Sprite;
class Text;
}

namespace Morvek {

class AsyncImage;
class GoodsDiscountModel;
class GoodsDiscountView;
class ItemPossessionContent;
struct GoodsData;

// One row of the goods list.
class PurchaseScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(PurchaseScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void Set(const GoodsData& inGoods, Shared<AbstractAsyncHandler<Sprite>> inPicture,
             const GoodsDiscountModel& inBadges) const;
    const Observable<Unit>& OnClickBuyObservable() const;

private:
    Ref<AsyncImage> m_itemImage;
    Ref<Text> m_titleText, m_descriptionText, m_expirationText, m_priceText, m_currencyText;
    Ref<GameObject> m_koshuGoldIcon; // the web build's prices are in points
    Ref<Button> m_buyButton;
    Ref<GoodsDiscountView> m_discountView;
    Ref<ItemPossessionContent> m_possessionContent;
};

// Adds nothing to the generic list but the row type; the goods themselves stay with the list's
// owner.
class PurchaseScrollView final : public AbstractScrollViewGenerics<PurchaseScrollViewItem> {
    COMPONENT(PurchaseScrollView, AbstractScrollview)
};

}
