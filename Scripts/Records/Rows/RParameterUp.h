/*
 * Reports how swords changed after a battle, by rank or by level.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct REvolution {
    // The sword keeps its identity while its kind changes from sword_id to after_id, so find it by
    // this id.
    int serial_id = 0;
    int sword_id = 0; // before
    int after_id = 0; // after ranking up
    int hp_max = 0;

    RECORD(REvolution, serial_id, sword_id, after_id, hp_max)
};

struct RParameterUp {
    int serial_id = 0;
    // The old values are sent so that the rise can be shown after the sword store has been
    // updated. Only the level has its new value here too.
    int before_level = 0;
    int before_hp = 0;
    int before_hp_max = 0;
    int after_level = 0;

    RECORD(RParameterUp, serial_id, before_level, before_hp, before_hp_max, after_level)
};

}
