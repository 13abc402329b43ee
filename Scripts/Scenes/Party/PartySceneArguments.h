#pragma once

#include "Scripts/Base/Engine.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

struct PartySceneArguments final : SceneArguments {
    explicit PartySceneArguments(int inPartyId) : PartyId(inPartyId) { }

    int PartyId; // the party to show first, from 0
};

}
