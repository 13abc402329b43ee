#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Common/PlayerState/Sortie/EquipItemData.h"

namespace Morvek {

// The equipment of the last reply that had any, as the sortie screens know it. A copy, as ConfSwordDataManager is.
class ConfEquipItemDataManager {
public:
    static void SetInfo(const OrderedMap<int, REquip>& inEquips); // in place of all others
    static void UpdateInfo(const OrderedMap<int, REquip>& inEquips);
    static void SetInfo(const JsonValue& inEquips);
    static void UpdateInfo(const JsonValue& inEquips);

    static Shared<EquipItemData> getEquipData(int inSerialId); // throws when it isn't here
    static void addEquipData(Shared<EquipItemData> inEquip);
    static void removeEquipData(int inSerialId);
};

}
