/*
 * Carries the party choice to the party scene, which does without it when none is passed.
 */
#pragma once

#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/System/SceneArguments.h"

namespace Morvek {

struct PartySceneArguments final : SceneArguments {
    explicit PartySceneArguments(PartyPlace inParty) : PartyId(inParty) { }

    PartyPlace PartyId; // the party to show first
};

}
