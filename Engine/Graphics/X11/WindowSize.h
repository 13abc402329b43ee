#pragma once

#include "Engine/Core/Math.h"

struct SDL_Window;

namespace Engine {

// In the units of the desktop.
Vec2 SizeOfWindow(SDL_Window* inWindow);
// What SDL takes it for, and counts fingers by: a size that it has asked for, also where the desktop has refused it.
Vec2 SizeForSdl(SDL_Window* inWindow);

}
