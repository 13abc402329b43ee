#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where so much experience puts a sword.
struct LevelProgress {
    static LevelProgress Of(int inSwordId, int64_t inExp);

    int level = 1;
    int64_t needed = 0; // for the next level; 0 at the last
    float fill = 1;     // of the way there; full at the last
    bool isMax = true;
};

// How much of the way to the next level of his own the player has come; full at the last.
float PlayerLevelFill();
float PlayerLevelFill(int inLevel, int inExp);

}
