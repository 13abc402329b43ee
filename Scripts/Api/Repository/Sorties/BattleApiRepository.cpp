/*
 * Scouts a practice opponent for a chosen party and returns the reply unbooked, with no InputLock
 * of its own.
 */
#include "Scripts/Api/Repository/Sorties/BattleApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

Task<BattlePracticeScoutApi> BattleApiRepository::ScoutPractice(PartyPlace inParty, int inOpponentId,
                                                                CancellationToken inToken)
{
    // The server counts opponents from 1, so opponent 0 goes out as num 1.
    return Post<BattlePracticeScoutApi>("/battle/practicescout", inToken,
                                        {{"party_no", inParty.Number()}, {"num", inOpponentId + 1}});
}

}
