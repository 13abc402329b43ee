#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct BattlePracticeScoutApi;

// Battles against other players.
class BattleApiRepository {
public:
    // Both from 0.
    static Task<BattlePracticeScoutApi> ScoutPractice(int inPartyId, int inOpponentId, CancellationToken inToken);
};

}
