#pragma once

#include "Tests/Journeys/Restless/Target.h"

#include <random>

namespace Morvek {

// Chooses what to touch next. Chance alone hardly gets through the five questions before a sortie, so a target is
// worth more the less it has been touched, the rarer the requests that it caused, and the more the next screen offered.
// At times he is on an errand, and mostly presses what sounds like getting on with it.
class Curiosity {
public:
    struct Choice {
        std::string name;
        Vec2 pixel;
    };

    // One with a purpose is always on his errand, and keener on it.
    Curiosity(unsigned inSeed, bool inHasPurpose) : m_random(inSeed), m_hasPurpose(inHasPurpose) { }

    // None when nothing can be touched.
    std::optional<Choice> Choose();
    std::optional<Choice> ChooseByChance(); // without learning from it

    // The last choice has led to a request, which has been sent so many times by now.
    void NoteRequest(int inTimes);

private:
    struct Memory {
        int touches = 0;
        double prospect = 1; // what followed its touches was worth this

        double Worth() const;
    };

    std::optional<Choice> firstOpenOf(const std::vector<Target>& inTargets,
                                      const std::function<double(const Target&)>& inRank);
    double chance() { return double(m_random()) / m_random.max(); }

    std::mt19937 m_random;
    std::unordered_map<std::string, Memory> m_memories; // by the target's name
    bool m_hasPurpose;
    bool m_isOnErrand = false;
    Memory* m_last = nullptr;
    double m_requestsWorth = 0; // since the last choice
};

}
