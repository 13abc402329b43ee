#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The player's sound settings as they are stored. The settings popup writes them as well.
class SoundSettings {
public:
    struct Category {
        float volume = 0; // linear
        bool isEnabled = false;
    };
    // Music, effects and voices. Takes over what earlier versions stored; stores the defaults when there is nothing.
    static std::array<Category, 3> Load();
    static void Reset();

private:
    static void convertOldSettings();
};

}
