#pragma once

#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"

namespace Morvek {

// One entry of the supply popup's list.
class SupplyItem final : public Counted {
public:
    SupplyItem(const RSupplyItem& inRecord, Ref<Sprite> inSprite);

    void UpdateBeforeAfterAmountData(); // takes the count that is held now
    bool IsInStock() const { return ItemData.Num > 0; }

    UserItemData ItemData;
    ItemIconHorizontalData ItemViewData; // with the count after one use
    const int Order;
    const Ref<Sprite> ItemSprite;
    const bool IsShop; // it can be bought during a sortie
    bool IsSelected = false;
};

using SupplyItemList = std::vector<Shared<SupplyItem>>;

// The items of one tab, in their order. One of them is selected: the first, and on a map the first that is in stock.
struct SupplyTabData {
    void AddItem(Shared<SupplyItem> inItem);
    void UpdateItem(int inConsumableId); // after a purchase
    void ResetToFirst() { SelectFirst(ItemList); }
    static void SelectFirst(const SupplyItemList& inItems);

    std::string Title;
    SupplyItemList ItemList;
};

}
