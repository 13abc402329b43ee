#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Templates of the sparrow, its egg and their effects. They stay loaded with the scene until they are given back.
namespace WalkEffectLoader {
Task<Ref<GameObject>> Load(std::string inPath, CancellationToken inToken);
void Unload(const std::string& inPath); // also the bundles that nobody uses any more
}

}
