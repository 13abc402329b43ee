#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct SwordRecoverPopupArguments : Counted {
    int PartyId = 1;                       // from 1
    std::vector<int> SpecialItemIdList;    // the event's own cures, beside food
    std::function<void()> RecoverCallback; // after each item that was used
};

}
