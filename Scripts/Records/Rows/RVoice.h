#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What a sword is to say.
struct RVoice {
    int sword_id = 0; // 0: nobody speaks
    int category = 0;
    int type = 0;

    RECORD(RVoice, sword_id, category, type)
};

}
