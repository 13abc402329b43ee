/*
 * Draws repeatable numbers from one 64-bit state. All draws go through Next, which moves the state
 * on, so an added or reordered draw changes those after it.
 */
#include "Server/Core/Chance.h"

#include <numeric>

namespace LocalServer {

// SplitMix64: every seed is a good one, also 0, 1 and 2.
uint64_t Chance::Next()
{
    uint64_t bits = state += 0x9e3779b97f4a7c15;
    bits = (bits ^ (bits >> 30)) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ (bits >> 27)) * 0x94d049bb133111eb;
    return bits ^ (bits >> 31);
}

int Chance::Between(int inFirst, int inLast)
{
    if (inLast < inFirst)
        throw std::logic_error("There is nothing to draw from");
    return int(inFirst + int64_t(Next() % uint64_t(int64_t(inLast) - inFirst + 1)));
}

double Chance::Fraction() { return double(Next() >> 11) / double(1ull << 53); }

// Weights 2, 0 and 3 draw from 1 to 5: 1 and 2 give position 0, the rest position 2. If they sum
// to 0, Between throws.
size_t Chance::Weighted(std::span<const int> inWeights)
{
    int left = Between(1, std::accumulate(inWeights.begin(), inWeights.end(), 0));
    size_t position = 0;
    while ((left -= inWeights[position]) > 0)
        ++position;
    return position;
}

}
