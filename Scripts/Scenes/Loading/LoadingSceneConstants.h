#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The title's layout and timing.
class LoadingSceneConstants {
public:
    // Where the menus wait out of sight, above and below the screen.
    static constexpr float TOP_UI_START_POS = 100;
    static constexpr float BOTTOM_UI_START_POS = -830;
    static constexpr float UI_TWEEN_TIME = 0.5f;
    static constexpr float NEXTSCENE_FADEOUT_TIME = 0.25f;

    enum class MenuType { Download = 0, GameStart = 1 };
    // What decides which buttons the menus have.
    enum class DeviceType { PlatformWebGL = 0, PlatformMobile = 1, PlatformMobileJapanese = 2 };
};

}
