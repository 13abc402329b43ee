/*
 * Finds the counter word for an item in two steps: its kind and id lead to a unit number in the
 * master data, and that number to a localisation key. Consumables carry the unit in their own
 * table, while other kinds take it from the item description table, where many items can share one
 * row.
 */
#include "Scripts/Common/Items/CommonItemManager.h"

#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/EquipmentData.h"
#include "Scripts/Common/PlayerState/ItemType.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/ItemDescriptionMasterTable.h"

namespace Morvek {

namespace {

// Kinds whose items share one description have it under id 0; horses have one of their own.
int describingId(int inItemType, int inItemId)
{
    // A resource with id 7 is looked up under 7. Equipment with id HORSE_BASE_ID + 5 is looked up
    // under HORSE_BASE_ID, and equipment below that base under 0.
    if (inItemType == ItemType::RESOURCE)
        return inItemId;
    const bool isHorse = inItemType == ItemType::EQUIP && inItemId >= EquipmentData::HORSE_BASE_ID;
    return isHorse ? EquipmentData::HORSE_BASE_ID : 0;
}

int findUnit(int inItemType, int inItemId)
{
    if (inItemType == ItemType::CONSUMABLES) {
        const ConsumableMaster* const row =
            ConsumableMasterTable::Find([=](const ConsumableMaster& row) { return row.ConsumableId == inItemId; });
        // A missing row counts as unit 0, which gives an empty word.
        return row ? row->Unit : 0;
    }
    const int id = describingId(inItemType, inItemId);
    const ItemDescriptionMaster* const row = ItemDescriptionMasterTable::Find(
        [=](const ItemDescriptionMaster& row) { return row.ItemType == inItemType && row.ItemId == id; });
    return row ? row->Unit : 0;
}

}

std::string CommonItemManager::GetUnitString(int inItemType, int inItemId)
{
    namespace Words = LocalizationKeys::COMMON::TEXT;
    switch (findUnit(inItemType, inItemId)) {
    case 0:
        return {};
    case 1:
        return Words::UNIT;
    case 2:
        return Words::FLAT;
    case 3:
        return Words::UNIT_BIRDS;
    // A unit number without a word here still gives a visible one, unlike unit 0.
    default:
        return Words::QUESTION_MARK_1;
    }
}

}
