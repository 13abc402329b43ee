#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// Offers to return to an interrupted sortie of the running event. Either answer ends the visit.
class HomeReturnToEvent final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken inToken) override;
};

}
