#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct SwordRecoverPopupArguments : Counted {
    PartyNumber PartyId = FIRST_PARTY.Number();
    std::vector<int> SpecialItemIdList;    // the event's own cures, beside food
    std::function<void()> RecoverCallback; // after each item that was used
};

}
