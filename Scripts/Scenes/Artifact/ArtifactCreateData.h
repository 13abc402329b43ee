#pragma once

#include "Scripts/Player/SwordRecords/ArtifactData.h"

namespace Morvek {

// A kind of artifact that the player can create, with the values of its first level.
class ArtifactCreateData final : public AbstractArtifactData {
public:
    static constexpr int BINDING_AGENT_COST = 1;

    // ArtifactMaster.RequiredItems lists these.
    struct RequiredItemInfo {
        int consumable_id = 0;
        int num = 0;

        RECORD(RequiredItemInfo, consumable_id, num)
    };

    ArtifactCreateData(int inArtifactId, bool inCanCreate);

    // The server allows it, and the player has the pieces and a binding agent.
    bool CheckPossessionIsEnough() const;

    RequiredItemInfo Pieces;
    const bool CanCreate;
};

}
