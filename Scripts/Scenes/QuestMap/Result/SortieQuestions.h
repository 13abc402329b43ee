#pragma once

#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

// What the continue popup and the events' panels ask before a party goes on, or home.
struct SortieQuestions {
    static bool IsAnyone(SwordData::FatigueType inType, const SwordBaseList& inSwords);

    // In their order: about burnout, then, if somebody is badly hurt, twice about that.
    static std::vector<CommonPopupData> BeforeGoingOn(const SwordBaseList& inSwords, bool inIsAnyoneHurt);
    // The first of those two, alone.
    static CommonPopupData AboutWounds();
    static CommonPopupData BeforeGoingHome();
};

}
