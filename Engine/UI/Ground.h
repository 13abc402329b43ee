#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// Of a picture behind a whole screen. It is larger than the design size, so that longer and higher phones are filled,
// too.
inline constexpr Vec2 GROUND_SIZE {1388, 852};

}
