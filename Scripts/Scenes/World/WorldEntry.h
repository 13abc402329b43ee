#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct LoginWorld;

// The way onto a game server: ask it to take the player in, then log in again, as one of its players.
class WorldEntry {
public:
    static Task<LoginWorld> Request(int inWorldId, CancellationToken inToken);
    static Task<> LoginToGame(CancellationToken inToken);
};

}
