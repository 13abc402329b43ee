#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Comparisons that forgive the last digits of a calculation. Floats forgive more than doubles.
class MathUtil {
public:
    static constexpr float FLOAT_EPSILON = 1e-6f;
    static constexpr double DOUBLE_EPSILON = 1e-8;

    template<std::floating_point T>
    static constexpr T EPSILON = std::same_as<T, float> ? T(FLOAT_EPSILON) : T(DOUBLE_EPSILON);

    template<std::floating_point T>
    static bool IsEqual(T inA, T inB)
    {
        return std::abs(inA - inB) < EPSILON<T>;
    }
    template<std::floating_point T>
    static bool IsLessThan(T inA, T inB)
    {
        return inA < inB - EPSILON<T>;
    }
    template<std::floating_point T>
    static bool IsLessThanOrEqual(T inA, T inB)
    {
        return inA < inB + EPSILON<T>;
    }
    template<std::floating_point T>
    static bool IsGreaterThan(T inA, T inB)
    {
        return inA > inB + EPSILON<T>;
    }
    template<std::floating_point T>
    static bool IsGreaterThanOrEqual(T inA, T inB)
    {
        return inA > inB - EPSILON<T>;
    }
    template<std::floating_point T>
    static T Floor(T inValue)
    {
        return std::floor(inValue + EPSILON<T>);
    }
    template<std::floating_point T>
    static T Ceil(T inValue)
    {
        return std::ceil(inValue - EPSILON<T>);
    }

    static double Clamp(double inValue, double inMin, double inMax)
    {
        return inValue < inMin ? inMin : inValue > inMax ? inMax : inValue;
    }
    static double Clamp01(double inValue) { return std::clamp(inValue, 0.0, 1.0); }
    // Where the value stands between both ends, from 0 to 1.
    static double Ratio(double inMin, double inMax, double inValue, bool inClamp)
    {
        const double ratio = (inValue - inMin) / (inMax - inMin);
        return inClamp ? Clamp01(ratio) : ratio;
    }
    static double Lerp(double inA, double inB, double inT) { return inA + (inB - inA) * Clamp01(inT); }
    // The same along a line through several values, evenly spaced. Without values it is no number.
    static double LerpInValues(double inRatio, std::span<const double> inValues)
    {
        if (inValues.empty() || std::isnan(inRatio))
            return std::numeric_limits<double>::quiet_NaN();
        const double place = Clamp01(inRatio) * double(inValues.size() - 1);
        const size_t next = std::min(size_t(place) + 1, inValues.size() - 1);
        return Lerp(inValues[size_t(place)], inValues[next], place - std::floor(place));
    }
};

}
