/*
 * Fills a static map of equipment by serial id from typed records or JSON. Both kinds of SetInfo
 * empty the map and then go through UpdateInfo, which adds one entry after another by way of
 * addEquipData.
 */
#include "Scripts/Common/PlayerState/Sortie/ConfEquipItemDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"

namespace Morvek {

static Static<OrderedMap<int, Shared<EquipItemData>>> s_allEquips; // by serial id

void ConfEquipItemDataManager::SetInfo(const OrderedMap<int, REquip>& inEquips)
{
    s_allEquips->Clear();
    UpdateInfo(inEquips);
}

void ConfEquipItemDataManager::UpdateInfo(const OrderedMap<int, REquip>& inEquips)
{
    for (const auto& [serialId, equip] : inEquips)
        addEquipData(Make<EquipItemData>(equip));
}

void ConfEquipItemDataManager::SetInfo(const JsonValue& inEquips)
{
    s_allEquips->Clear();
    UpdateInfo(inEquips);
}

void ConfEquipItemDataManager::UpdateInfo(const JsonValue& inEquips)
{
    for (const auto& [key, equip] : inEquips.Entries())
        addEquipData(Make<EquipItemData>(equip));
}

Shared<EquipItemData> ConfEquipItemDataManager::getEquipData(int inSerialId) { return s_allEquips->Get(inSerialId); }

void ConfEquipItemDataManager::addEquipData(Shared<EquipItemData> inEquip)
{
    // Read before the move, which would leave inEquip empty. An entry with the same serial id is
    // replaced, and the key in the reply plays no part.
    const int serialId = inEquip->SerialId;
    (*s_allEquips)[serialId] = std::move(inEquip);
}

void ConfEquipItemDataManager::removeEquipData(int inSerialId) { s_allEquips->Remove(inSerialId); }

}
