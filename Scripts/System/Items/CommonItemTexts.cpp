/*
 * Finds the name, unit and description of an item. Names come from the master table of the item's
 * kind or from fixed texts; units and descriptions come from consumable rows or description rows,
 * where one row may serve a whole kind. A missing row gives an empty text or question marks, not
 * an error. GetItemName takes the id first, the other two the type first; both are plain ints, so
 * the compiler won't notice a swap.
 */
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/SwordBgmMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/EpisodeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ItemDescriptionMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/System/Items/CommonItemManager.h"

// How items are called, counted and described.
namespace Morvek {

namespace {

namespace Keys = LocalizationKeys;

// Accepts a null row, so lookups can be passed in unchecked. Works for any row type with a Name.
std::string nameOf(const auto* inRow) { return inRow ? std::string(inRow->Name) : std::string(); }

// Only 2, 3 and 4 have names of their own: 3 gives the medium one, 1 the common one.
std::string moneyName(int inItemId)
{
    switch (inItemId) {
    case 2:
        return Keys::COMMON::ITEM::MONEY_NAME_SMALL;
    case 3:
        return Keys::COMMON::ITEM::MONEY_NAME_MEDIUM;
    case 4:
        return Keys::COMMON::ITEM::MONEY_NAME_BIG;
    default:
        return Keys::COMMON::RESOURCE::KOBAN;
    }
}

std::string resourceName(int inItemId)
{
    switch (inItemId) {
    case ItemData::Resources::ID_BILL:
        return Keys::COMMON::ITEM::REQUEST_TOKEN;
    case ItemData::Resources::ID_CHARCOAL:
        return Keys::COMMON::RESOURCE::ITEM_CHARCOAL;
    case ItemData::Resources::ID_STEEL:
        return Keys::COMMON::RESOURCE::ITEM_STEEL;
    case ItemData::Resources::ID_COOLANT:
        return Keys::COMMON::RESOURCE::ITEM_COOLANT;
    case ItemData::Resources::ID_FILE:
        return Keys::COMMON::RESOURCE::ITEM_GRINDSTONE;
    default:
        return {};
    }
}

const ItemDescriptionMaster* findDescription(int inItemType, int inItemId)
{
    using Row = ItemDescriptionMaster;
    return ItemDescriptionMasterTable::Find({{&Row::ItemType, inItemType}, {&Row::ItemId, inItemId}});
}

const ConsumableMaster* findConsumable(int inItemId)
{
    return ConsumableMasterTable::Find({{&ConsumableMaster::ConsumableId, inItemId}});
}

// The row that speaks for all items of a kind.
const ItemDescriptionMaster* findKindDescription(int inItemType, int inItemId)
{
    switch (inItemType) {
    case ItemType::SWORD:
    case ItemType::MONEY:
    case ItemType::FURNITURE:
    case ItemType::ADD_PARTY:
        // Id 0 marks the row for the whole kind: sword 12 is looked up as sword 0.
        return findDescription(inItemType, 0);
    case ItemType::EQUIP:
        // Equipment has two such rows: 0 for ids below HORSE_BASE_ID, and HORSE_BASE_ID for that
        // id and those above.
        return findDescription(inItemType, inItemId < EquipmentData::HORSE_BASE_ID ? 0 : EquipmentData::HORSE_BASE_ID);
    default:
        // These kinds have no common row, so callers must check for null.
        return nullptr;
    }
}

}

std::string CommonItemManager::GetItemName(int inItemId, int inItemType)
{
    switch (inItemType) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
        return nameOf(ConsumableMasterTable::GetData(inItemId));
    case ItemType::SWORD:
        return nameOf(SwordMasterTable::GetData(inItemId));
    case ItemType::EQUIP:
        return nameOf(EquipMasterTable::GetData(inItemId));
    case ItemType::MONEY:
        return moneyName(inItemId);
    case ItemType::RESOURCE:
        return resourceName(inItemId);
    case ItemType::FURNITURE:
        return nameOf(FurnitureMasterTable::GetData(inItemId));
    case ItemType::SECRETARY_BGM:
        return nameOf(SwordBgmMasterTable::GetData(inItemId));
    case ItemType::PARALLEL_PAST_RELEASE:
        // If the episode is missing, the sentence remains, with an empty name in it.
        return Format(Keys::POPUP::MISSION::TEXT_REWARD_PARALLEL_PAST_EPISODE,
                      nameOf(EpisodeMasterTable::GetData(inItemId)));
    case ItemType::ADD_PARTY:
        return Keys::COMMON::ITEM::ADD_PARTY;
    default:
        return {};
    }
}

std::string CommonItemManager::GetUnitString(int inItemType, int inItemId)
{
    int unit = 0;
    // Consumables carry the unit in their own row; the description table isn't asked.
    if (inItemType == ItemType::CONSUMABLES) {
        const ConsumableMaster* const consumable = findConsumable(inItemId);
        unit = consumable ? consumable->Unit : 0;
    } else {
        // Resources differ in their units, so the exact id counts. Other kinds use the common row,
        // even if the item has a row of its own.
        const ItemDescriptionMaster* const description = inItemType == ItemType::RESOURCE
            ? findDescription(inItemType, inItemId)
            : findKindDescription(inItemType, inItemId);
        // 0 is ItemUnitType::None, so a missing row ends in an empty unit.
        unit = description ? description->Unit : 0;
    }
    switch (ItemUnitType(unit)) {
    case ItemUnitType::None:
        return {};
    case ItemUnitType::Normal:
        return Keys::COMMON::TEXT::UNIT;
    case ItemUnitType::Flat:
        return Keys::COMMON::TEXT::FLAT;
    case ItemUnitType::Birds:
        return Keys::COMMON::TEXT::UNIT_BIRDS;
    // For numbers in the data that the enum doesn't know: 2 gives the flat unit, 7 the question
    // mark.
    default:
        return Keys::COMMON::TEXT::QUESTION_MARK_1;
    }
}

std::string CommonItemManager::GetItemDescription(int inItemType, int inItemId)
{
    // Goes from the special to the general: the item's own description row, then the consumable's
    // row, then that of the kind. Sword 12 without a row of its own gets the text of sword 0.
    if (const ItemDescriptionMaster* const exact = findDescription(inItemType, inItemId))
        return std::string(exact->Description);
    // Only consumables are looked up here, since the same id may belong to a different item in
    // another kind.
    if (const ConsumableMaster* const consumable =
            inItemType == ItemType::CONSUMABLES ? findConsumable(inItemId) : nullptr)
        return std::string(consumable->Description);
    if (const ItemDescriptionMaster* const kind = findKindDescription(inItemType, inItemId))
        return std::string(kind->Description);
    return Keys::COMMON::TEXT::QUESTION_MARK_3;
}

std::string CommonItemManager::GetItemName(const IItem& inItem)
{
    return GetItemName(inItem.ItemId(), inItem.ItemType());
}
std::string CommonItemManager::GetUnitString(const IItem& inItem)
{
    return GetUnitString(inItem.ItemType(), inItem.ItemId());
}
std::string CommonItemManager::GetItemDescription(const IItem& inItem)
{
    return GetItemDescription(inItem.ItemType(), inItem.ItemId());
}

}
