#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// Asks whether to go on with an interrupted sortie of the parallel past. Either answer ends the visit: to the map, or
// to home anew.
class HomeReturnToParallelPast final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
