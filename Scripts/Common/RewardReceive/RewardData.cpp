/*
 * Sorts rewards for display and derives their reward type from item type and id. Both go by
 * ItemType, and equipment is split further into horses and the rest.
 */
#include "Scripts/Common/RewardReceive/RewardData.h"

#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

namespace {

using Resources = ItemData::Resources;
constexpr std::array RESOURCE_ORDER {Resources::ID_CHARCOAL, Resources::ID_STEEL, Resources::ID_COOLANT,
                                     Resources::ID_FILE, Resources::ID_BILL};

int priorityOf(const RewardData& inReward)
{
    switch (inReward.ItemType()) {
    case ItemType::RESOURCE:
        // Charcoal gives 0 and bills 4. A resource that isn't listed gives 5, the array's length,
        // and so still comes before consumables at 6.
        return int(std::ranges::find(RESOURCE_ORDER, inReward.ItemId()) - RESOURCE_ORDER.begin());
    case ItemType::CONSUMABLES:
        return 6;
    case ItemType::MONEY:
        return 7;
    case ItemType::EQUIP:
        return inReward.Type() == RewardType::Horse ? 200 : 8;
    case ItemType::FURNITURE:
        return 9;
    case ItemType::ADD_PARTY:
        return 100;
    case ItemType::SWORD:
        return 300;
    default:
        return 10;
    }
}

}

RewardType RewardReceiveConstants::ItemToRewardType(const IItem& inItem)
{
    switch (inItem.ItemType()) {
    case ItemType::SWORD:
        return RewardType::Sword;
    case ItemType::EQUIP:
        // Horses share the item type of other equipment and are told apart by their ids, which
        // start at HORSE_BASE_ID.
        return inItem.ItemId() < EquipmentData::HORSE_BASE_ID ? RewardType::Item : RewardType::Horse;
    case ItemType::ADD_PARTY:
        return RewardType::Party;
    default:
        return RewardType::Item;
    }
}

int RewardData::SortFunc(const RewardData& inA, const RewardData& inB)
{
    // The result is a three-way one, to be compared with 0 and not used as a bool. Counts play no
    // part.
    const int difference = priorityOf(inA) - priorityOf(inB);
    return difference != 0 ? difference : inA.ItemId() - inB.ItemId();
}

}
