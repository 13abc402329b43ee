#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

class PartyBaseData;
class SwordPartyData;

// What the popups between two battles ask about the player and the sortie. Each has an answer without a map too.
struct CurrentSortie {
    static bool IsOnMap();
    static bool CanSwordsBreak(); // always, but in events that say otherwise

    static SwordPartyData& Store();
    static const PartyBaseData& Party(int inPartyIndex);              // throws for one that the player hasn't got
    static void CountDrop(int inItemId, int inItemType, int inCount); // only consumables are counted

    // ---- Swords that are out of an event's fighting until they recover.
    static bool IsDefeated(int inSerialId);
    static bool IsDefeatedInTegataEvent(int inSerialId);
    static void AddDefeated(int inSerialId);
    static void RemoveDefeated(int inSerialId);
};

}
