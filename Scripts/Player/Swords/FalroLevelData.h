/*
 * Names each unlockable voice as one bit of a 64-bit status and tests whether the wanted ones are
 * set.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Special voices of the secretary that its falro level has unlocked: bits.
class FalroLevelData {
public:
    static constexpr uint64_t HEAVY_POKE = 1;
    static constexpr uint64_t HEAVY_POKE_INJURY = 2;
    static constexpr uint64_t COMPLETION_FORGE = 4;
    static constexpr uint64_t COMPLETION_REPAIR = 8;
    static constexpr uint64_t FORMATION_SET_HORSE = 16;
    static constexpr uint64_t FORMATION_SET_AMULET = 32;
    static constexpr uint64_t FURNITURE = 64;
    static constexpr uint64_t PRODUCE_ERROR = 128;
    static constexpr uint64_t HOME_EVENT_START = 256;
    static constexpr uint64_t QUEST_START = 512;

    // All wanted bits must be set: a status of 5 passes for 4, but not for 6. Wanting 0 always
    // passes.
    static constexpr bool IsFreed(uint64_t inStatus, uint64_t inWanted) { return (inStatus & inWanted) == inWanted; }
};

}
