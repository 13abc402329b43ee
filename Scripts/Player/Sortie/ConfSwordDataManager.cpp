/*
 * Makes a view of each sword in the store when asked, and passes rows and fatigue on to the store.
 * A map from _swords is built anew at each call, so swords that join later are missing from one
 * taken earlier.
 */
#include "Scripts/Player/Sortie/ConfSwordDataManager.h"

#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

ConfSwordDataManager::Swords ConfSwordDataManager::_swords()
{
    // Walks the whole list each time, so a caller in need of several swords does better to keep
    // the map.
    Swords swords;
    for (const Shared<SwordBaseData>& sword : CurrentSortie::Store().SwordList)
        swords.Set(sword->SerialId, Make<SwordInfo>(*sword, CurrentSortie::Store()));
    return swords;
}

void ConfSwordDataManager::SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    CurrentSortie::Store().UpdateData({}, inSwords);
}

void ConfSwordDataManager::UpdateSwordInfo(const RSwordAndEquip& inSword)
{
    OrderedMap<int, RSwordAndEquip> swords;
    swords.Set(inSword.serial_id, inSword);
    SetSwordInfo(swords);
}

void ConfSwordDataManager::UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId)
{
    CurrentSortie::Store().UpdateSwordFatigue(inFatigueBySerialId);
}

}
