#pragma once

#include "Scripts/Popups/CommonPopupData.h"

namespace Morvek {

struct EventMaster;

// The questions to ask before that party sets out, in their order: about burnout, then twice about serious wounds.
// Parties count from 0. The event is the one that the sortie belongs to, if any.
std::vector<CommonPopupData> GetSortieWarnings(int inPartyId, const EventMaster* inEvent);

}
