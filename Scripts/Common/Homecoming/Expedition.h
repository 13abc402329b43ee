#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct Expedition {
    // Brings the first party home whose time has passed, if any: the server is asked, and the result shown.
    static Task<> ProcessComplete(CancellationToken inToken);
};

}
