#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// Which side of the phone's screen is up.
enum class Side { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

// Turns the screen, as the program asks or as the phone is held.
namespace ScreenOrientation {
Side Current();
// Turns the screen to this side and leaves it there.
void Set(Side inSide);
// From now on the screen follows the phone to these sides. It turns in the next frame at the earliest.
void Follow(std::initializer_list<Side> inAllowed);

// What the case leaves free of the screen as it stands now, in pixels.
Rect SafeArea();
}

}
