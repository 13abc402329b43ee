/*
 * Carries the contents of one page from the pager's data to the page that shows them. The base
 * holds swords and equipment, and the two final types add the party or preset they belong to.
 * Lists are taken by value and moved in, while the party or preset record is shared, not copied.
 */
#pragma once

#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/PresetBaseData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Widgets/Pages/PageTypeBase.h"

namespace Morvek {

// What a SwordPageType is filled with: a sword for each slot, and equipment among which they find their own.
struct PageDataSword : PageDataBase {
    // The party and preset versions pass no status, so theirs starts empty; check its size before
    // indexing it.
    PageDataSword(SwordBaseList inSwords, EquipBaseList inEquipment, std::vector<int> inPartyStatus = {})
        : SwordList(std::move(inSwords)), EquipList(std::move(inEquipment)), PartyStatus(std::move(inPartyStatus))
    {
    }

    SwordBaseList SwordList;
    EquipBaseList EquipList;
    std::vector<int> PartyStatus;
};

struct PageDataParty final : PageDataSword {
    PageDataParty(Shared<PartyBaseData> inParty, SwordBaseList inSwords, EquipBaseList inEquipment)
        : PageDataSword(std::move(inSwords), std::move(inEquipment)), PartyData(std::move(inParty))
    {
    }

    Shared<PartyBaseData> PartyData;
};

struct PageDataPreset final : PageDataSword {
    PageDataPreset(Shared<PresetBaseData> inPreset, SwordBaseList inSwords, EquipBaseList inEquipment)
        : PageDataSword(std::move(inSwords), std::move(inEquipment)), PresetData(std::move(inPreset))
    {
    }

    Shared<PresetBaseData> PresetData;
};

}
