#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct PartyGetSallyPartyInfoApi;
struct REvolution;

// Brings the player's store, his secretary and the sortie's party up to date with what the server knows of them: before
// another floor, after a recovery or new forms.
struct PartyUpdateManager {
    static Task<> GetCurrentPartyInfo(CancellationToken inToken);
    static void SetCurrentPartyInfo(const PartyGetSallyPartyInfoApi& inReply);
    static Task<> GetSelectPartyInfo(PartyNumber inParty, CancellationToken inToken); // who takes over the sortie
    static Task<> GetWaitPartyInfo(PartyNumber inParty, CancellationToken inToken);   // who isn't out
    static Task<> UpdateRankUpPartyInfo(std::vector<REvolution> inRankUps, CancellationToken inToken);
};

}
