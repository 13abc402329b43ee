#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct PartyGetSallyPartyInfoApi;
struct REvolution;

// Brings the player's store, his secretary and the sortie's party up to date with what the server knows: after a
// recovery, a return to an event or a rank-up. QuestMapBase::PartyUpdateClass is the one to ask.
class PartyUpdateManager final : public Component {
    COMPONENT(PartyUpdateManager, Component)
public:
    Task<> GetCurrentPartyInfo(CancellationToken inToken);
    Task<> GetSelectPartyInfo(int inPartyIndex, CancellationToken inToken); // which becomes the sortie's; from 0
    Task<> GetWaitPartyInfo(int inPartyIndex, CancellationToken inToken);   // of one that stayed at home
    Task<> UpdateRankUpPartyInfo(std::vector<REvolution> inRankUps, CancellationToken inToken);

    // A reply of that kind which somebody else has asked for.
    void SetCurrentPartyInfo(const PartyGetSallyPartyInfoApi& inReply);
};

}
