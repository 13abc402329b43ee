/*
 * Declares the practice requests; the reply records are only named here, so callers that read one
 * include its own header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct PracticeApi;
struct PracticeOfferApi;

// Sparring with other players. Opponents count from 0.
class PracticeApiRepository {
public:
    static Task<PracticeApi> Practice(CancellationToken inToken);
    static Task<PracticeOfferApi> GetEnemyData(int inSlotId, CancellationToken inToken);
};

}
