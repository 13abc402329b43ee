#pragma once

#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// The player's swords as the sortie screens know them, made from PlayerData's SwordPartyData whenever somebody asks.
// What is set here goes there, and is merged as a reply is.
class ConfSwordDataManager {
public:
    using Swords = OrderedMap<int, Shared<SwordInfo>>; // by serial id

    static Swords _swords();
    static void SetSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords);
    static void SetSwordInfo(const JsonValue& inSwords)
    {
        SetSwordInfo(inSwords.To<OrderedMap<int, RSwordAndEquip>>());
    }
    static void UpdateSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords) { SetSwordInfo(inSwords); }
    static void UpdateSwordInfo(const JsonValue& inSwords) { SetSwordInfo(inSwords); }
    static void UpdateSwordInfo(const RSwordAndEquip& inSword);
    static void UpdateOneSwordInfo(const JsonValue& inSword) { UpdateSwordInfo(inSword.To<RSwordAndEquip>()); }
    static void UpdateRankUpSwordInfo(const OrderedMap<int, RSwordAndEquip>& inSwords) { SetSwordInfo(inSwords); }
    static void UpdateSwordFatigue(const OrderedMap<int, int>& inFatigueBySerialId);
    static void ReflectionEquip() { } // each sword comes with what it wears
};

}
