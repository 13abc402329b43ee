/*
 * Fixed text colours as compile-time constants, with channels from 0 to 1 and full opacity.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Colours of texts that don't come from the palette.
struct TextColorData {
    static constexpr Color NORMAL_WHITE {1, 1, 1, 1};
    // The f matters: 30 / 255.f is about 0.118, while 30 / 255 in integers would be 0.
    static constexpr Color NORMAL_GREEN {30 / 255.f, 1, 30 / 255.f, 1};
    static constexpr Color PLUS_BLUE {0, 110 / 255.f, 1, 1};
    static constexpr Color PLUS_LIGHT_BLUE {0, 230 / 255.f, 250 / 255.f, 1};
    static constexpr Color MINUS {1, 30 / 255.f, 30 / 255.f, 1};
    static constexpr Color MAX {135 / 255.f, 80 / 255.f, 245 / 255.f, 1};
};

}
