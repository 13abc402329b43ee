/*
 * Joins a supply record with the player's holdings, and keeps the items of a tab sorted with a
 * default selection. Adding an item or refreshing a count selects the default again, so an earlier
 * choice is lost.
 */
#include "Scripts/Common/Supply/SupplyItem.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"

namespace Morvek {

SupplyItem::SupplyItem(const RSupplyItem& inRecord, Ref<Sprite> inSprite)
    : ItemData(UserItemDataManager::GetItem(inRecord.consumable_id)), ItemViewData(ItemData, 1, false, std::string()),
      Order(inRecord.order), ItemSprite(inSprite), IsShop(inRecord.is_shop)
{
}

void SupplyItem::UpdateBeforeAfterAmountData()
{
    ItemData = UserItemDataManager::GetItem(ItemData.ItemId);
    ItemViewData.UpdateBeforeAfterAmountData();
}

void SupplyTabData::AddItem(Shared<SupplyItem> inItem)
{
    ItemList.push_back(std::move(inItem));
    // The sort is stable, so items of equal order stay as they were added.
    std::ranges::stable_sort(ItemList, {}, [](const auto& item) { return item->Order; });
    ResetToFirst();
}

void SupplyTabData::UpdateItem(int inConsumableId)
{
    for (const Shared<SupplyItem>& item : ItemList) {
        if (item->ItemData.ItemId == inConsumableId)
            item->UpdateBeforeAfterAmountData();
    }
    ResetToFirst();
}

void SupplyTabData::SelectFirst(const SupplyItemList& inItems)
{
    bool isFound = false;
    for (const Shared<SupplyItem>& item : inItems) {
        // On a map, counts 0, 0 and 3 select the third item, and all zeros select none. Elsewhere
        // the first is selected whatever its count.
        item->IsSelected = !isFound && (item->IsInStock() || !CurrentSortie::IsOnMap());
        isFound |= item->IsSelected;
    }
}

}
