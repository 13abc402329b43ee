/*
 * Asks the server for a reservation token for one event and returns the reply through PostLocked
 * without booking it.
 */
#include "Scripts/Api/Repository/ReserveApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/UserApi.h"

namespace Morvek {

Task<ReserveGenerateTokenApi> ReserveApiRepository::GenerateToken(int inEventId, CancellationToken inToken)
{
    return PostLocked<ReserveGenerateTokenApi>("/reserve/generate_token", inToken, {{"event_id", inEventId}});
}

}
