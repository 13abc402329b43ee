#pragma once

#include "Scripts/Debug/Walk/AbstractMovePointsLocationHandler.h"

namespace Morvek {

// Goes round the city on a railway that is a closed loop.
class YamanoteLineLocationHandler final : public AbstractMovePointsLocationHandler {
public:
    Task<LocationStatus> Initialize(CancellationToken inToken) override;
};

}
