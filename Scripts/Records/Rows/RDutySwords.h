#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Who does which duty, by serial id: two each with the horses, in the field and at drills. 0 is nobody.
struct RDutySwords {
    int horse_id1 = 0;
    int horse_id2 = 0;
    int field_id1 = 0;
    int field_id2 = 0;
    int bout_id1 = 0;
    int bout_id2 = 0;

    std::array<int, 6> SerialIds() const { return {horse_id1, horse_id2, field_id1, field_id2, bout_id1, bout_id2}; }

    RECORD(RDutySwords, horse_id1, horse_id2, field_id1, field_id2, bout_id1, bout_id2)
};

}
