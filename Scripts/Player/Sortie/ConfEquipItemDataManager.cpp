/*
 * Puts equipment into the store of the current sortie and hands out single pieces with their
 * wearer. Typed rows are merged by the store in one go, while JSON entries are added one by one,
 * each in place of the piece with its serial id.
 */
#include "Scripts/Player/Sortie/ConfEquipItemDataManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

void ConfEquipItemDataManager::SetInfo(const OrderedMap<int, REquip>& inEquips)
{
    CurrentSortie::Store().UpdateData({}, {}, inEquips);
}

void ConfEquipItemDataManager::SetInfo(const JsonValue& inEquips)
{
    // The key isn't used: the serial id within the entry decides which piece it replaces.
    for (const auto& [key, equip] : inEquips.Entries())
        addEquipData(Make<EquipItemData>(equip));
}

Shared<EquipItemData> ConfEquipItemDataManager::getEquipData(int inSerialId)
{
    const Shared<EquipBaseData> equip = FindBySerialId(CurrentSortie::Store().EquipList, inSerialId);
    if (!equip)
        throw std::out_of_range(Format("The player has no equipment {}", inSerialId));
    // The wearer is found by asking the swords in turn; 0 stands for a piece that none of them
    // wears.
    const auto wearer =
        FindIf(CurrentSortie::Store().SwordList, [=](const auto& sword) { return sword->IsEquipped(inSerialId); });
    return Make<EquipItemData>(*equip, wearer ? (*wearer)->SerialId : 0);
}

void ConfEquipItemDataManager::addEquipData(Shared<EquipItemData> inEquip)
{
    // Removing first keeps two pieces with one serial id out of the list.
    removeEquipData(inEquip->SerialId);
    CurrentSortie::Store().AddEquipment(std::move(inEquip));
}

void ConfEquipItemDataManager::removeEquipData(int inSerialId)
{
    CurrentSortie::Store().RemoveEquipmentBySerialId(inSerialId);
}

}
