#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Rows/RGuide.h"

namespace Morvek {

// The fox, who explains the walk over its screen.
class IWalkTutorial {
public:
    virtual ~IWalkTutorial() = default;
    // One guide at a time: false, at once, while another one plays.
    virtual Task<bool> Play(RGuide inGuide, CancellationToken inToken) = 0;
};

}
