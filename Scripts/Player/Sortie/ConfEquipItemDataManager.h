#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Player/Sortie/EquipItemData.h"

namespace Morvek {

// The player's equipment as the sortie screens know it. Where it is kept, ConfSwordDataManager tells.
class ConfEquipItemDataManager {
public:
    static void SetInfo(const OrderedMap<int, REquip>& inEquips);
    static void SetInfo(const JsonValue& inEquips);
    static void UpdateInfo(const OrderedMap<int, REquip>& inEquips) { SetInfo(inEquips); }
    static void UpdateInfo(const JsonValue& inEquips) { SetInfo(inEquips); }

    static Shared<EquipItemData> getEquipData(int inSerialId); // throws when the player hasn't got it
    static void addEquipData(Shared<EquipItemData> inEquip);   // in place of one with that serial id
    static void removeEquipData(int inSerialId);
};

}
