#pragma once

#include "Engine/Core/Math.h"

struct SDL_Window;

namespace Engine {

// Asks the desktop to put a window here, its borders not counted. It may refuse.
void PlaceWindow(SDL_Window* inWindow, const Rect& inPlace);

}
