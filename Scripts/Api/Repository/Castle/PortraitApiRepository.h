#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct PortraitIndexApi;

// The portrait mode, which can stay on the screen for hours.
class PortraitApiRepository {
public:
    static Task<PortraitIndexApi> Index(CancellationToken inToken);
    static Task<> CheckSession(CancellationToken inToken); // keeps the player logged in
};

}
