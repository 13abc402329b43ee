#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

namespace MathUtils {
constexpr double EPSILON = std::numeric_limits<double>::epsilon();

constexpr double Deg2Rad(double inDegrees) { return inDegrees * std::numbers::pi / 180; }
constexpr double Rad2Deg(double inRadians) { return inRadians * 180 / std::numbers::pi; }
inline double Atanh(double inValue) { return 0.5 * std::log((1 + inValue) / (1 - inValue)); }
}

}
