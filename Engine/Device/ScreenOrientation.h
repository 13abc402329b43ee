#pragma once

namespace Engine {

// Which side of the phone's screen is up.
enum class Side { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

// Turns the screen, as the program asks or as the phone is held. What the case cuts off turns with it.
namespace ScreenOrientation {
Side Current();
// Turns the screen to this side and leaves it there.
void Set(Side inSide);
// From now on the screen follows the phone to these sides. It turns in the next frame at the earliest.
void Follow(std::initializer_list<Side> inAllowed);
}

}
