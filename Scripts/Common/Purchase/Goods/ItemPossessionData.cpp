/*
 * Works out how many of an item the player has and in what unit that is told. Resources are read
 * from the player's data and other items from the user's item store. Amulets worn by swords are
 * not in that store, so they are added from the equipment records. Type starts as Normal and
 * changes only for amulets and for goods whose count is not to be shown.
 */
#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

// Resources are fields of the player's data, so each id is mapped by hand; an unlisted id counts
// as 0.
static int resourceNum(int inItemId)
{
    const PlayerData& player = PlayerData::Current();
    switch (inItemId) {
    case ItemData::Resources::ID_BILL:
        return player.bill;
    case ItemData::Resources::ID_CHARCOAL:
        return player.charcoal;
    case ItemData::Resources::ID_STEEL:
        return player.steel;
    case ItemData::Resources::ID_COOLANT:
        return player.coolant;
    case ItemData::Resources::ID_FILE:
        return player.file;
    default:
        return 0;
    }
}

// Takes the count from the item store. No equipment is looked at here, so even an amulet stays
// Normal.
ItemPossessionData::ItemPossessionData(int inItemType, int inItemId)
    : ItemPossessionData(inItemType, inItemId, UserItemDataManager::GetItemNum(inItemId))
{
}

ItemPossessionData::ItemPossessionData(int inItemType, int inItemId, int inNum)
    : Possession(inNum), Unit(CommonItemManager::GetUnitString(inItemType, inItemId))
{
}

ItemPossessionData::ItemPossessionData(const UserItemData& inItem,
                                       const OrderedMap<int, RConsumableEquipment>& inEquipment)
    : ItemPossessionData(ItemType::CONSUMABLES, inItem.ItemId, inItem.Num)
{
    translateEquipment(inItem.ItemId, inEquipment);
}

ItemPossessionData::ItemPossessionData(const std::vector<ControllerShop::RGoods>& inGoods,
                                       const OrderedMap<int, RConsumableEquipment>& inEquipment)
{
    // No count fits several kinds at once, and an empty list has no first entry to read.
    if (inGoods.size() != 1) {
        Type = PossessionUnitType::None;
        return;
    }
    const ControllerShop::RGoods& goods = inGoods.front();
    if (goods.item_type == ItemType::RESOURCE) {
        translateResource(goods.item_id);
        return;
    }

    // The count is looked up by base_id, whereas the unit and the lists below go by item_id.
    Possession = UserItemDataManager::GetItemNum(goods.base_id);
    Unit = CommonItemManager::GetUnitString(goods.item_type, goods.item_id);
    if (Contains(PurchaseConstants::INCREASE_SLOT_LIST, goods.item_id)
        || Contains(PurchaseConstants::HIDE_POSSESSION_LIST, goods.item_id))
        Type = PossessionUnitType::None;
    // Comes after the lists because an amulet sets Type itself, whatever they chose.
    if (goods.item_type == ItemType::CONSUMABLES)
        translateEquipment(goods.item_id, inEquipment);
}

void ItemPossessionData::translateEquipment(int inItemId, const OrderedMap<int, RConsumableEquipment>& inEquipment)
{
    if (!ItemData::IsAmulet(inItemId))
        return;
    const RConsumableEquipment* const worn = inEquipment.Find(inItemId);
    Type = PossessionUnitType::Amulet;
    // Copied before the worn ones are added. With 3 in the store and 2 worn, Unequipped is 3 and
    // Possession is 5.
    Unequipped = Possession;
    Possession += worn ? worn->num : 0;
}

void ItemPossessionData::translateResource(int inItemId)
{
    Possession = resourceNum(inItemId);
    // Only the bill has a unit of its own; the other resources share a common one.
    Unit = inItemId == ItemData::Resources::ID_BILL ? CommonItemManager::GetUnitString(ItemType::RESOURCE, inItemId)
                                                    : LocalizationKeys::COMMON::TEXT::UNIT.Text();
}

}
