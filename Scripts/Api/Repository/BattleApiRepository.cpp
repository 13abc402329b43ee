/*
 * Posts the request to scout a practice opponent and returns the reply, storing nothing of it
 * here.
 */
#include "Scripts/Api/Repository/BattleApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/BattleBattleApi.h"

namespace Morvek {

Task<BattlePracticeScoutApi> BattleApiRepository::ScoutPractice(int inPartyId, int inOpponentId,
                                                                CancellationToken inToken)
{
    // Both numbers count from 0 here and are sent one higher, so party 0 and opponent 4 go out as
    // 1 and 5.
    return Post<BattlePracticeScoutApi>("/battle/practicescout", inToken,
                                        {{"party_no", inPartyId + 1}, {"num", inOpponentId + 1}});
}

}
