#pragma once

namespace Engine {
}

// The game speaks the platform layer's names as its own; where both know a name, the game's is meant.
namespace Morvek {
using namespace Engine;
}
