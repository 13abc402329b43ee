#pragma once

#include "Server/Core/Common.h"

namespace LocalServer {

// Luck from a seed: the same seed gives the same draws on every machine.
struct Chance {
    uint64_t state = 0;

    uint64_t Next();                      // also a seed for another one
    int Between(int inFirst, int inLast); // either end may come
    double Fraction();                    // from 0 to below 1
    bool Percent(double inPercent) { return Fraction() * 100 < inPercent; }
    // A position in the list, each as likely as its weight says.
    size_t Weighted(std::span<const int> inWeights);
    template<class List>
    const auto& Pick(const List& inList)
    {
        return inList[size_t(Between(0, int(std::size(inList)) - 1))];
    }

    RECORD(Chance, state)
};

}
