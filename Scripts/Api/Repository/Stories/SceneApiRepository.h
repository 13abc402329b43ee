#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct SceneReproduceApi;

// The scripts of stories that the player sees again.
class SceneApiRepository {
public:
    static Task<SceneReproduceApi> Reproduce(int inSceneId, CancellationToken inToken);
    static Task<> View(int inSceneId, CancellationToken inToken); // it has been seen
};

}
