#pragma once

#include <chrono>
#include <ctime>
#include <functional>

// For ratios: how long something else takes in the same round.
inline double SecondsOf(const std::function<void()>& inWork)
{
    const auto begin = std::chrono::steady_clock::now();
    inWork();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

// Without the time that the machine gives to its other work meanwhile: of this thread, or of all the program's.
inline double ProcessorSecondsOf(const std::function<void()>& inWork, clockid_t inClock = CLOCK_THREAD_CPUTIME_ID)
{
    timespec begin {}, end {};
    clock_gettime(inClock, &begin);
    inWork();
    clock_gettime(inClock, &end);
    return double(end.tv_sec - begin.tv_sec) + double(end.tv_nsec - begin.tv_nsec) / 1e9;
}
