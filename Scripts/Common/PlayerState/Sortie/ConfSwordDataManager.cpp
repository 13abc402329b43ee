#include "Scripts/Common/PlayerState/Sortie/ConfSwordDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Common/PlayerState/Sortie/ConfEquipItemDataManager.h"

namespace Morvek {

namespace {

struct Cache {
    ConfSwordDataManager::Swords swords;
    // The last reply's, made into SwordInfos when somebody asks: thousands may come with each screen.
    OrderedMap<int, RSwordAndEquip> unread;
};
Static<Cache> s_cache;

ConfSwordDataManager::Swords& swords()
{
    for (const auto& [serialId, sword] : std::exchange(s_cache->unread, {}))
        s_cache->swords[sword.serial_id] = Make<SwordInfo>(sword);
    return s_cache->swords;
}

}

const ConfSwordDataManager::Swords& ConfSwordDataManager::_swords() { return swords(); }

void ConfSwordDataManager::SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    s_cache->swords.Clear();
    s_cache->unread = inSwords;
}

void ConfSwordDataManager::UpdateSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [serialId, sword] : inSwords)
        UpdateSwordInfo(sword);
}

void ConfSwordDataManager::UpdateSwordInfo(const RSwordAndEquip& inSword)
{
    swords().Get(inSword.serial_id)->setParams(inSword);
}

void ConfSwordDataManager::UpdateRankUpSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    for (const auto& [serialId, sword] : inSwords)
        swords().Get(sword.serial_id)->SetParamsRankUp(sword);
}

void ConfSwordDataManager::SetSwordInfo(const JsonValue& inSwords)
{
    swords().Clear();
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
    swords()[sword->SerialId] = sword;
}

void ConfSwordDataManager::UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId)
{
    for (const auto& [serialId, fatigue] : inFatigueBySerialId) {
        if (const Shared<SwordInfo>* const sword = swords().Find(serialId))
            (*sword)->SetFatigue(fatigue);
    }
}

void ConfSwordDataManager::ReflectionEquip()
{
    for (const auto& [serialId, sword] : swords()) {
        for (const int equipSerialId : sword->equipSerialIDs()) {
            if (equipSerialId == 0)
                continue;
            const Shared<EquipItemData> equip = ConfEquipItemDataManager::getEquipData(equipSerialId);
            equip->swordSerialID = sword->SerialId;
            sword->setEquip(equip, 0);
        }
        if (sword->isHorseEquip())
            sword->setHorse(ConfEquipItemDataManager::getEquipData(sword->HorseSerialId));
    }
}

}
