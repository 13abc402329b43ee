/*
 * Fetches the practice data, which is booked for the player before the caller gets it, and single
 * offers, which go to the caller as they come.
 */
#include "Scripts/Api/Repository/Castle/PracticeApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PracticeApi.h"

namespace Morvek {

Task<PracticeApi> PracticeApiRepository::Practice(CancellationToken inToken)
{
    auto reply = co_await Post<PracticeApi>("/practice", inToken);
    PlayerData::Current().SwordPartyData->UpdateData(reply);
    BookMeans(reply);
    co_return reply;
}

Task<PracticeOfferApi> PracticeApiRepository::GetEnemyData(int inSlotId, CancellationToken inToken)
{
    // The server counts from 1, so slot 0 goes out as num 1.
    return Post<PracticeOfferApi>("/practice/offer", inToken, {{"num", inSlotId + 1}});
}

}
