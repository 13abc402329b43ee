/*
 * Describes artifacts that can be levelled and worn by a sword, and the pieces of which a player
 * holds a number.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RArtifact {
    int serial_id = 0;
    int artifact_id = 0;
    int level = 0;
    int exp = 0;
    std::string comment;
    int fixed_sword_base_id = 0; // whose name is inscribed on it
    int protect = 0;
    int hp = 0;
    int atk = 0;
    int def = 0;
    int mobile = 0;
    int back = 0;
    int scout = 0;
    int hide = 0;
    int loyalties = 0;
    // The way back to the wearer, which names the artifact in its artifact_serial_id1 or
    // artifact_serial_id2. When one side changes, the other has to follow.
    int equip_sword_serial_id = 0;
    // Order carries meaning, so copying this into a container that sorts or hashes its keys would
    // lose which entry leads.
    OrderedMap<int, int> usage_score; // the first entry is the highest

    RECORD(RArtifact, serial_id, artifact_id, level, exp, comment, fixed_sword_base_id, protect, hp, atk, def, mobile,
           back, scout, hide, loyalties, equip_sword_serial_id, usage_score)
};

struct RArtifactPiece {
    int consumable_id = 0;
    int num = 0;

    RECORD(RArtifactPiece, consumable_id, num)
};

}
