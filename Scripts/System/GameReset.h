#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Brings the game back to where it was before its first scene. Every manager goes; the next scene brings new ones.
class GameReset {
public:
    // The first play keeps the asset bundles that are loaded.
    static void Run(bool inIsFirstPlay);

private:
    static void destroyObjects();
    static Task<> unloadUnusedAssets();
};

}
