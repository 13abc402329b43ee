#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class FloatExtension {
public:
    // The first digit after the point, rounded: 10 when that reaches the next whole number.
    static int FirstDecimalPlace(float inValue) { return int(std::nearbyint((inValue - std::floor(inValue)) * 10)); }
};

class DoubleExtentions {
public:
    static double ToKm(double inMetres) { return inMetres / 1000; }
};

}
