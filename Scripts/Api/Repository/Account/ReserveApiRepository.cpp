/*
 * Posts an event's id with touches blocked and returns the typed reply to the request for a token.
 */
#include "Scripts/Api/Repository/Account/ReserveApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Account/UserApi.h"

namespace Morvek {

Task<ReserveGenerateTokenApi> ReserveApiRepository::GenerateToken(int inEventId, CancellationToken inToken)
{
    return PostLocked<ReserveGenerateTokenApi>("/reserve/generate_token", inToken, {{"event_id", inEventId}});
}

}
