#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What one scene tells the next. Each scene that takes arguments derives its own record:
//     struct Arguments final : SceneArguments { int slot = 0; };
// The back history keeps it, so that going back restores the same state. None means "no arguments".
struct SceneArguments : Counted {
    // Where two scenes have one name: the folder of the one that is meant.
    virtual std::string_view SceneFolder() const { return {}; }
};

}
