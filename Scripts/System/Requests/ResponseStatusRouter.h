#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Leads the game out of its flow when the server answers with a status: to the screen or the popup that tells why.
class ResponseStatusRouter {
public:
    // Never comes back but by cancellation.
    static Task<> LeadOut(int inStatus, CancellationToken inToken);
    // Tells that the game's data have changed, and leads to the title, which loads them: Popups/SystemPopups.cpp
    static Task<> OpenUpdatePopup(CancellationToken inToken);
};

}
