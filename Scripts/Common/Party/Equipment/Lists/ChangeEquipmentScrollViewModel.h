#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"

namespace Morvek {

class SwordPartyData;

// What the player has to hand out, as the equipment list shows it.
struct ChangeEquipmentScrollViewModel {
    using Entries = std::vector<Shared<EquipGatheredData>>;

    static Shared<SwordBaseData> FindWearer(const SwordPartyData& inStore, int inEquipSerialId);
    static bool CanLead(const SwordPartyData& inStore, int inSwordType, int inSoldierType);
    // Asks whether to take something off the sword that wears it.
    static Task<bool> OpenChangeConfirmPopup(int inWearerSerialId, CancellationToken inToken);

    // Only those soldiers that nobody wears and that this type of sword can lead; the best kinds first.
    void UpdateSoldiers(const SwordPartyData& inStore, int inSwordType);
    void UpdateHorses(const SwordPartyData& inStore, bool inIsUnequippedOnly);
    void UpdateAmulets();

    Entries Soldiers; // one entry for each kind
    Entries Horses;
    int UnequippedHorseCount = 0, HorseCount = 0; // of all, whatever is left out
    std::vector<std::pair<int, int>> Amulets;     // consumable ids, and how many are held
};

}
