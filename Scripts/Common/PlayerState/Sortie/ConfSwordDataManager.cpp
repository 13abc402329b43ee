#include "Scripts/Common/PlayerState/Sortie/ConfSwordDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Common/PlayerState/Sortie/ConfEquipItemDataManager.h"

namespace Morvek {

static Static<ConfSwordDataManager::Swords> s_swords;

const ConfSwordDataManager::Swords& ConfSwordDataManager::_swords() { return *s_swords; }

void ConfSwordDataManager::SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    s_swords->Clear();
    for (const auto& [serialId, sword] : inSwords)
        (*s_swords)[sword.serial_id] = Make<SwordInfo>(sword);
}

void ConfSwordDataManager::UpdateSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [serialId, sword] : inSwords)
        UpdateSwordInfo(sword);
}

void ConfSwordDataManager::UpdateSwordInfo(const RSwordAndEquip& inSword)
{
    s_swords->Get(inSword.serial_id)->setParams(inSword);
}

void ConfSwordDataManager::UpdateRankUpSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [serialId, sword] : inSwords)
        s_swords->Get(sword.serial_id)->SetParamsRankUp(sword);
}

void ConfSwordDataManager::SetSwordInfo(const JsonValue& inSwords)
{
    s_swords->Clear();
    UpdateSwordInfo(inSwords);
}

void ConfSwordDataManager::UpdateSwordInfo(const JsonValue& inSwords)
{
    for (const auto& [key, sword] : inSwords.Entries())
        UpdateOneSwordInfo(sword);
}

void ConfSwordDataManager::UpdateOneSwordInfo(const JsonValue& inSword)
{
    const auto sword = Make<SwordInfo>(inSword.To<RSwordAndEquip>());
    (*s_swords)[sword->serialID] = sword;
}

void ConfSwordDataManager::UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId)
{
    for (const auto& [serialId, fatigue] : inFatigueBySerialId) {
        if (const Shared<SwordInfo>* const sword = s_swords->Find(serialId))
            (*sword)->fatigue = fatigue;
    }
}

void ConfSwordDataManager::ReflectionEquip()
{
    for (const auto& [serialId, sword] : *s_swords) {
        for (const int equipSerialId : sword->equipSerialIDs) {
            if (equipSerialId == 0)
                continue;
            const Shared<EquipItemData> equip = ConfEquipItemDataManager::getEquipData(equipSerialId);
            equip->swordSerialID = sword->serialID;
            sword->setEquip(equip, 0);
        }
        if (sword->isHorseEquip())
            sword->setHorse(ConfEquipItemDataManager::getEquipData(sword->horseSerialID));
    }
}

}
