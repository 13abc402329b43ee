#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Turns the picture on the way into the portrait mode and back. Nothing turns yet: scenes change with the plain fade.
class PortraitTransitAnimationManager {
public:
    static Task<> PlayGotoPortraitSceneAnimationToMiddle(CancellationToken) { return {}; }
    static Task<> PlayGotoHomeSceneAnimationToEnd(CancellationToken) { return {}; }
};

}
