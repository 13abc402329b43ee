#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

struct EventMaster;

// The questions to ask before that party sets out, in their order: about burnout, then twice about serious wounds.
// The event is the one that the sortie belongs to, if any.
std::vector<CommonPopupData> GetSortieWarnings(PartyPlace inParty, const EventMaster* inEvent);

}
