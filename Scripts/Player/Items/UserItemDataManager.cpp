/*
 * Keeps the player's consumables in one map, shared by all the static methods and keyed by item
 * id. New entries pass through hold(), which drops ids without a master row. The setters for whole
 * replies go through SetItemNum and leave items that they don't mention alone, whereas SetItemInfo
 * empties the map first. Reading never adds an entry.
 */
#include "Scripts/Player/Items/UserItemDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

// Empties the map on a restart, so that the counts don't carry over.
static const ResetHook s_itemsReset {ResetHook::Moment::Restart, UserItemDataManager::Clear};

static Static<OrderedMap<int, UserItemData>> s_itemDic;

// What the tables don't know is not kept.
static void hold(const UserItemData& inItem)
{
    if (inItem.Master())
        (*s_itemDic)[inItem.ItemId] = inItem;
}

UserItemData UserItemDataManager::GetItem(int inItemId)
{
    const UserItemData* const item = s_itemDic->Find(inItemId);
    // The caller gets a copy, so changing it has no effect on the stored count.
    return item ? *item : UserItemData(inItemId);
}

int UserItemDataManager::GetItemNum(int inItemId)
{
    const UserItemData* const item = s_itemDic->Find(inItemId);
    return item ? item->Num : 0;
}

bool UserItemDataManager::CheckHasItemByType(int inType)
{
    // An entry stays in the map when its count falls to 0, so being found is not enough.
    return std::ranges::any_of(GetTypeItem(inType), [](const UserItemData& item) { return item.Num > 0; });
}

std::vector<UserItemData> UserItemDataManager::GetTypeItem(int inType)
{
    std::vector<UserItemData> items;
    for (const auto& [itemId, item] : *s_itemDic) {
        if (item.ItemType() == inType)
            items.push_back(item);
    }
    return items;
}

void UserItemDataManager::SetItemNum(int inItemId, int inNum)
{
    // An item already held takes the number as it is, without the limit that AddNum applies.
    if (UserItemData* const held = s_itemDic->Find(inItemId))
        return held->SetNum(inNum);
    UserItemData item(inItemId);
    item.SetNum(inNum);
    hold(item);
}

void UserItemDataManager::SetBaseItemNum(int inItemId, int inNum)
{
    const ConsumableMaster* const master = ConsumableMasterTable::GetData(inItemId);
    if (!master)
        throw std::out_of_range(Format("There is no item {}", inItemId));
    // The count is stored under BaseId, not under the id that was passed in.
    SetItemNum(master->BaseId, inNum);
}

void UserItemDataManager::SetItemNums(const OrderedMap<int, RItem>& inItems)
{
    // The map's own key is ignored; the id comes from the record.
    for (const auto& [key, item] : inItems)
        SetItemNum(item.consumable_id, item.num);
}

void UserItemDataManager::SetItemNums(const OrderedMap<int, int>& inNumByItemId)
{
    for (const auto& [itemId, num] : inNumByItemId)
        SetItemNum(itemId, num);
}

void UserItemDataManager::SetItemsNums(const OrderedMap<int, RSupplyItem>& inItems)
{
    for (const auto& [key, item] : inItems)
        SetItemNum(item.consumable_id, item.num);
}

void UserItemDataManager::SetItemInfo(const JsonValue& inItems)
{
    Clear();
    for (const auto& [key, record] : inItems.Entries()) {
        UserItemData item(record["consumable_id"].Int());
        item.SetParams(record);
        hold(item);
    }
}

void UserItemDataManager::AddItem(int inItemId, int inNum)
{
    if (UserItemData* const held = s_itemDic->Find(inItemId))
        held->AddNum(inNum);
    else
        SetItemNum(inItemId, inNum);
}

void UserItemDataManager::ReduceItemNum(int inItemId, int inNum)
{
    // Only the entry's absence throws; one that was used up is still found.
    if (UserItemData* const held = s_itemDic->Find(inItemId))
        return held->ReduceNum(inNum);
    throw std::out_of_range(Format("The player has no item {}", inItemId));
}

void UserItemDataManager::Clear() { s_itemDic->Clear(); }

}
