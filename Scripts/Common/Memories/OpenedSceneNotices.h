#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Tells of each of these scenes that it can be seen again now, one dialog after another.
Task<> TellOpenedScenes(std::vector<int> inSceneIds, CancellationToken inToken);

}
