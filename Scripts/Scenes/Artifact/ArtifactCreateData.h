#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// A kind of artifact that the player can create.
struct ArtifactCreateData {
    // What that costs: ArtifactMaster.RequiredItems lists these.
    struct RequiredItemInfo {
        int consumable_id = 0;
        int num = 0;

        RECORD(RequiredItemInfo, consumable_id, num)
    };
};

}
