#pragma once

#include "Scripts/Scenes/Home/Login/AbstractHomeLoginProcess.h"

namespace Morvek {

// A stand-in until events have sorties: the offer to return to an interrupted one. It does nothing.
class HomeReturnToEvent final : public AbstractHomeLoginProcess {
    Task<> execute(CancellationToken) override { return {}; }
};

}
