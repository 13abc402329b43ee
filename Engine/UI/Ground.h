#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// Of a picture behind a whole screen. It is larger than the design size, so that longer and higher phones are filled,
// too.
inline constexpr Vec2 GROUND_SIZE {1388, 852};

// From the middle of a screen of 21:9, which is 1493 wide, to where nothing of such a picture is seen any more. It goes
// on beyond its ends there.
inline constexpr float GROUND_WAY_OUT = 1620;

}
