#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Brings something on the screen and takes it away again; each task is done when the movement is.
class IShowHideAnimation {
public:
    virtual ~IShowHideAnimation() = default;
    virtual Task<> Show(CancellationToken inToken) = 0;
    virtual Task<> Hide(CancellationToken inToken) = 0;
};

}
