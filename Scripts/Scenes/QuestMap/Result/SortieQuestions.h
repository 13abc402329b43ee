#pragma once

#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

// What the continue popup and the events' panels ask before a party goes on, or home.
struct SortieQuestions {
    enum class Concern { BurnoutNear, Burnout, Wounds };

    // Names those whom it concerns; empty when it is nobody.
    static std::string TextAbout(Concern inConcern, const SwordBaseList& inSwords);

    // In their order: about burnout, then, if wanted, twice about serious wounds.
    static std::vector<CommonPopupData> BeforeGoingOn(const SwordBaseList& inSwords, bool inAsksAboutWounds);
    // The first of those two, alone.
    static CommonPopupData AboutWounds(const SwordBaseList& inSwords);
    static CommonPopupData BeforeGoingHome();

    static std::string NamesOf(const SwordBaseList& inSwords,
                               const std::function<bool(const Shared<SwordBaseData>&)>& inIsMeant);
};

}
