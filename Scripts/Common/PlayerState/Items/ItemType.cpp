/*
 * Sorts item types into single-bit flags and recognises koban boxes by a range of ids.
 */
#include "Scripts/Common/PlayerState/Items/ItemType.h"

#include "Scripts/Common/PlayerState/Items/ItemData.h"

namespace Morvek {

int ItemType::ItemTypeToFlag(int inItemType)
{
    // The bit is the distance from CONSUMABLES, which itself gives 1 and the next type 2, so the
    // order of these constants matters.
    if (inItemType >= CONSUMABLES && inItemType <= STATUS_UP)
        return 1 << (inItemType - CONSUMABLES);
    if (inItemType == KOSHU_GOLD)
        return ItemTypeFlag::KoshuGold;
    return inItemType == ADD_PARTY ? ItemTypeFlag::AddParty : ItemTypeFlag::None;
}

bool ItemType::IsKobanBox(int inItemType, int inItemId)
{
    return inItemType == CONSUMABLES && inItemId >= ItemData::ID_OVAL_S && inItemId <= ItemData::ID_OVAL_L;
}

}
