#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Screens speak of linear volumes (1 is the full level), the mixer of decibels.
class SoundManagerUtil {
public:
    static constexpr float MINIMUM_DECIBEL = -80;

    static float ConvertFromLinearToDecibel(float inVolume)
    {
        return inVolume > 0 ? std::max(20 * std::log10(inVolume), MINIMUM_DECIBEL) : MINIMUM_DECIBEL;
    }
    static float ConvertFromDecibelToLinear(float inDecibel) { return std::pow(10.f, inDecibel / 20); }
};

}
