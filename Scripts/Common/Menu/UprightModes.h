#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The ways into the two modes in which the phone is held upright, from the menu and from home.
class UprightModes {
public:
    static Task<> EnterPortrait(CancellationToken inToken);
    // Unless the server has closed the walk. The cover that hides the turning goes with the caller.
    static Task<> EnterWalk(Ref<Component> inCaller, CancellationToken inToken);
};

}
