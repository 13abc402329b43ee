#pragma once

#include <chrono>
#include <functional>

// For ratios: how long something else takes in the same round.
inline double SecondsOf(const std::function<void()>& inWork)
{
    const auto begin = std::chrono::steady_clock::now();
    inWork();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}
