/*
 * Sorts rewards by their type and, for consumables, by their id or the type in their row.
 */
#include "Scripts/Player/Items/ItemType.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemData.h"

namespace Morvek {

int ItemType::ItemTypeToFlag(int inItemType)
{
    // Types 1 to 11 map to bits 0 to 10: FURNITURE is 6, so 1 << 5 gives 32.
    if (inItemType >= CONSUMABLES && inItemType <= STATUS_UP)
        return 1 << (inItemType - CONSUMABLES);
    if (inItemType == KOSHU_GOLD)
        return ItemTypeFlag::KoshuGold;
    return inItemType == ADD_PARTY ? ItemTypeFlag::AddParty : ItemTypeFlag::None;
}

bool ItemType::IsKobanBox(int inItemType, int inItemId)
{
    return inItemType == CONSUMABLES && Contains(ItemData::KOBAN_BOXES, inItemId);
}

bool ItemType::IsExtension(int inItemType, int inItemId)
{
    // Other rewards and unknown consumables yield 0, which lies below the range.
    const int type = inItemType == CONSUMABLES ? UserItemData(inItemId).ItemType() : 0;
    return type >= ConsumableTypeData::ADD_SWORD_EXTENSION && type <= ConsumableTypeData::ADD_EQUIP_EXTENSION;
}

}
