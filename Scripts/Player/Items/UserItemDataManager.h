#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/Items/UserItemData.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

struct RItem;
struct RSupplyItem;

// How many consumables the player has, by id. Replies set the counts; a screen adds or takes some only after the
// server has agreed.
class UserItemDataManager {
public:
    static UserItemData GetItem(int inItemId); // with a count of 0 when the player has none
    static int GetItemNum(int inItemId);
    static bool CheckHasItem(int inItemId) { return GetItemNum(inItemId) > 0; }
    static bool CheckHasItemByType(int inType); // a ConsumableTypeData
    static std::vector<UserItemData> GetTypeItem(int inType);

    static void SetItemNum(int inItemId, int inNum);
    static void SetBaseItemNum(int inItemId, int inNum); // of the item that this one is a form of
    static void SetItemNums(const OrderedMap<int, RItem>& inItems);
    static void SetItemNums(const OrderedMap<int, int>& inNumByItemId);
    static void SetItemsNums(const OrderedMap<int, RSupplyItem>& inItems);
    static void SetItemInfo(const JsonValue& inItems);  // in place of all others
    static void AddItem(int inItemId, int inNum);       // up to the limit, unless it is the first of its kind
    static void ReduceItemNum(int inItemId, int inNum); // throws for an item that the player never had
    static void Clear();
};

}
