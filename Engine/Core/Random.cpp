/*
 * Draws numbers from one shared generator, which starts from the system's random device; after
 * SetSeed the same calls give the same sequence.
 */
#include "Engine/Core/Random.h"

#include "Engine/Core/Static.h"

#include <random>

namespace Engine {

namespace {

struct Source {
    std::mt19937_64 numbers {std::random_device()()};
};
Static<Source> s_source;

}

void Random::SetSeed(uint64_t inSeed) { s_source->numbers.seed(inSeed); }

int Random::Range(int inFrom, int inBelow)
{
    if (inFrom >= inBelow)
        throw std::out_of_range(Format("There is no number from {} to below {}", inFrom, inBelow));
    // The distribution includes both its ends, hence the - 1: Range(0, 3) draws 0, 1 or 2.
    return std::uniform_int_distribution(inFrom, inBelow - 1)(s_source->numbers);
}

float Random::Range(float inFrom, float inTo)
{
    return inFrom + (inTo - inFrom) * std::generate_canonical<float, 24>(s_source->numbers);
}

}
