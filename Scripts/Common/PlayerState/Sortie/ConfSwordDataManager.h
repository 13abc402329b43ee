#pragma once

#include "Scripts/Api/Repository/Records/Rows/RSword.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// The swords of the last reply that had any, as the sortie screens know them. A copy, which PlayerData's SwordPartyData
// makes: that one is the truth, and the one to ask.
class ConfSwordDataManager {
public:
    using Swords = OrderedMap<int, Shared<SwordInfo>>; // by serial id

    static const Swords& _swords();
    static void SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords); // in place of all others

    // These throw for a sword that isn't here.
    static void UpdateSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords);
    static void UpdateSwordInfo(const RSwordAndEquip& inSword);
    static void UpdateRankUpSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords);
    // From a free tree. Swords that aren't here are added.
    static void SetSwordInfo(const JsonValue& inSwords); // in place of all others
    static void UpdateSwordInfo(const JsonValue& inSwords);
    static void UpdateOneSwordInfo(const JsonValue& inSword);
    // For those that are here.
    static void UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId);

    // Gives each sword the equipment that it wears, from ConfEquipItemDataManager.
    static void ReflectionEquip();
};

}
