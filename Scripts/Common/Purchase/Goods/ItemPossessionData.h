#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Records/Trade/ShopApi.h"

namespace Morvek {

class UserItemData;

enum class PossessionUnitType {
    None, // nothing is shown
    Normal,
    Amulet, // with those that no sword wears
};

// How many of something the player has, as confirmations show it.
struct ItemPossessionData {
    ItemPossessionData(int inItemType, int inItemId);
    ItemPossessionData(int inItemType, int inItemId, int inNum);
    ItemPossessionData(const UserItemData& inItem, const OrderedMap<int, RConsumableEquipment>& inEquipment);
    // For goods on sale. Of a bundle nothing is shown.
    ItemPossessionData(const std::vector<ControllerShop::RGoods>& inGoods,
                       const OrderedMap<int, RConsumableEquipment>& inEquipment);

    int Possession = 0;
    int Unequipped = 0; // of amulets
    std::string Unit;
    PossessionUnitType Type = PossessionUnitType::Normal;

private:
    void translateEquipment(int inItemId, const OrderedMap<int, RConsumableEquipment>& inEquipment);
    void translateResource(int inItemId);
};

}
