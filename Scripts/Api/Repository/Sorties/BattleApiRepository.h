#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct BattlePracticeScoutApi;

// Battles against other players.
class BattleApiRepository {
public:
    // The opponent counts from 0.
    static Task<BattlePracticeScoutApi> ScoutPractice(PartyPlace inParty, int inOpponentId, CancellationToken inToken);
};

}
