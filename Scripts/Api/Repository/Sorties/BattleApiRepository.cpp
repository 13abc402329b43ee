#include "Scripts/Api/Repository/Sorties/BattleApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Morvek {

Task<BattlePracticeScoutApi> BattleApiRepository::ScoutPractice(int inPartyId, int inOpponentId,
                                                                CancellationToken inToken)
{
    return Post<BattlePracticeScoutApi>("/battle/practicescout", inToken,
                                        {{"party_no", inPartyId + 1}, {"num", inOpponentId + 1}});
}

}
