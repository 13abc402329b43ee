/*
 * Keeps no swords of its own: reading and writing both go to the SwordPartyData of the current
 * player.
 */
#include "Scripts/Common/PlayerState/Sortie/ConfSwordDataManager.h"

#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"

namespace Morvek {

static SwordPartyData& store() { return *PlayerData::Current().SwordPartyData; }

// Wraps the whole list anew at each call, so keep the result instead of asking again in a loop.
ConfSwordDataManager::Swords ConfSwordDataManager::_swords()
{
    Swords swords;
    for (const Shared<SwordBaseData>& sword : store().SwordList)
        swords.Set(sword->SerialId, Make<SwordInfo>(*sword, store()));
    return swords;
}

void ConfSwordDataManager::SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    store().UpdateData({}, inSwords);
}

void ConfSwordDataManager::UpdateSwordInfo(const RSwordAndEquip& inSword)
{
    OrderedMap<int, RSwordAndEquip> swords;
    swords.Set(inSword.serial_id, inSword);
    SetSwordInfo(swords);
}

void ConfSwordDataManager::UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId)
{
    store().UpdateSwordFatigue(inFatigueBySerialId);
}

}
