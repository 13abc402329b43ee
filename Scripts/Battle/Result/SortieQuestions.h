#pragma once

#include "Scripts/Common/Popups/CommonPopupData.h"
#include "Scripts/Common/SwordRecords/RecordLists.h"

namespace Morvek {

// What the continue popup and the events' panels ask before a party goes on, or home.
struct SortieQuestions {
    enum class Injury { None, Serious, MayBreak };

    // In their order: about burnout, then twice about serious wounds.
    static std::vector<CommonPopupData> BeforeGoingOn(const SwordBaseList& inSwords, Injury inInjury);
    static CommonPopupData BeforeGoingHome();
};

}
