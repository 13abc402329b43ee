#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct DutyReport {
    // Ends a duty whose time has passed: the server is asked, and the swords report. Otherwise nothing.
    static Task<> StartAdv(CancellationToken inToken);
};

}
