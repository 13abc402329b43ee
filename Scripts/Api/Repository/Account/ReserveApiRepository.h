#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ReserveGenerateTokenApi;

// Reservations of events on a page outside the game.
class ReserveApiRepository {
public:
    static Task<ReserveGenerateTokenApi> GenerateToken(int inEventId, CancellationToken inToken); // for one visit
};

}
