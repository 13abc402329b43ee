/*
 * Keeps the player's item counts in one map by item id, shared by the whole program. Whole lists
 * are stored entry by entry through SetItemNum, which decides whether a new item is accepted.
 * Readers get copies, so a count can be changed only through the methods here.
 */
#include "Scripts/Common/PlayerState/UserItemDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Records/RItem.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"

namespace Morvek {

static Static<OrderedMap<int, UserItemData>> s_items;

UserItemData UserItemDataManager::GetItem(int inItemId)
{
    const UserItemData* const item = s_items->Find(inItemId);
    // An item that isn't held comes back with its id and a count of 0, and isn't added to the map.
    return item ? *item : UserItemData(inItemId);
}

int UserItemDataManager::GetItemNum(int inItemId)
{
    const UserItemData* const item = s_items->Find(inItemId);
    return item ? item->Num : 0;
}

bool UserItemDataManager::CheckHasItemByType(int inType)
{
    // Items stay in the map when their count falls to 0, so being listed isn't enough.
    return std::ranges::any_of(GetTypeItem(inType), [](const UserItemData& item) { return item.Num > 0; });
}

std::vector<UserItemData> UserItemDataManager::GetTypeItem(int inType)
{
    std::vector<UserItemData> items;
    for (const auto& [itemId, item] : *s_items) {
        const ConsumableMaster* const master = item.Master();
        if (master && master->Type == inType)
            items.push_back(item);
    }
    return items;
}

void UserItemDataManager::SetItemNum(int inItemId, int inNum)
{
    // An item already held takes the new count as it is, without a look at its limit.
    if (UserItemData* const held = s_items->Find(inItemId))
        return held->SetNum(inNum);
    UserItemData item(inItemId);
    item.SetNum(inNum);
    // A new item is kept only if the master data knows it; others are dropped silently.
    if (item.Master())
        (*s_items)[inItemId] = item;
}

// Stores the count under the BaseId of the given item, not under the id itself. An id without
// master data throws.
void UserItemDataManager::SetBaseItemNum(int inItemId, int inNum)
{
    const ConsumableMaster* const master = ConsumableMasterTable::GetData(inItemId);
    if (!master)
        throw std::out_of_range(Format("There is no item {}", inItemId));
    SetItemNum(master->BaseId, inNum);
}

void UserItemDataManager::SetItemNums(const OrderedMap<int, RItem>& inItems)
{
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
    // The list replaces all that was held: items it doesn't mention are gone afterwards.
    Clear();
    for (const auto& [key, item] : inItems.Entries())
        SetItemNum(item["consumable_id"].Int(), item["num"].Int());
}

// Adds to an item that is held, up to its limit; one that isn't held yet starts with inNum as its
// count.
void UserItemDataManager::AddItem(int inItemId, int inNum)
{
    if (UserItemData* const held = s_items->Find(inItemId))
        held->AddNum(inNum);
    else
        SetItemNum(inItemId, inNum);
}

void UserItemDataManager::ReduceItemNum(int inItemId, int inNum)
{
    if (UserItemData* const held = s_items->Find(inItemId))
        return held->ReduceNum(inNum);
    // Reached only when the item isn't in the map; one held with a count of 0 doesn't throw.
    throw std::out_of_range(Format("The player has no item {}", inItemId));
}

void UserItemDataManager::Clear() { s_items->Clear(); }

}
