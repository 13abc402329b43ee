#pragma once

#include "Scripts/Common/Supply/SupplyItem.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Morvek {

// A row of ScrollviewSupply. View: Supply/SupplyItemRow.
class ScrollviewSupplyItem final : public AbstractScrollviewItem {
    COMPONENT(ScrollviewSupplyItem, AbstractScrollviewItem)
public:
    void Show(const SupplyItem& inItem);

    Ref<ItemIconHorizontal> IconView;
    Ref<RectTransform> BuyButtonRT;
};

// The items of the supply popup's open tab, of which the player picks one. On a map, what has run out can't be picked,
// and may be bought.
class ScrollviewSupply final : public AbstractScrollview {
    COMPONENT(ScrollviewSupply, AbstractScrollview)
public:
    void InitializeScrollview() override;
    void SetItemData(SupplyItemList inItemList); // and tells which is selected
    void Redraw();                               // after a use: on a map the selection leaves what has run out

    float GetBuyButtonStartSize() const;
    void SetBuyButtonSize(float inWidth);

    // Or none.
    const Observable<Shared<SupplyItem>>& OnPressSelectItemObservable() const { return m_onPressSelectItemSubject; }
    // The consumable that was bought.
    const Observable<int>& OnCloseResultConfirmPopupObservable() const { return m_onCloseResultConfirmPopupSubject; }

private:
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    Shared<SupplyItem> itemAt(int inSlot) const;
    int selectedSlot() const; // -1 for none
    void select(int inSlot);
    Task<> buy(int inSlot, CancellationToken inToken);
    void fitArrow();

    Ref<RectTransform> m_arrowRT;
    Ref<Image> m_backgroundImage;

    std::vector<Ref<ScrollviewSupplyItem>> m_scrollviewItemList;
    SupplyItemList m_itemList;
    Subject<Shared<SupplyItem>> m_onPressSelectItemSubject;
    Subject<int> m_onCloseResultConfirmPopupSubject;
};

}
