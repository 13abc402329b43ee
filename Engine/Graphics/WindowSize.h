#pragma once

#include "Engine/Core/Math.h"

struct SDL_Window;

namespace Engine {

// In the units of the desktop. SDL takes a size that it has asked for as given, also where the desktop refuses it.
Vec2 SizeOfWindow(SDL_Window* inWindow);

}
