/*
 * Sends the requests of the portrait mode through PostLocked and hands the tasks straight on;
 * nothing of a reply is kept in the player's data.
 */
#include "Scripts/Api/Repository/Castle/PortraitApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"

namespace Morvek {

Task<PortraitIndexApi> PortraitApiRepository::Index(CancellationToken inToken)
{
    return PostLocked<PortraitIndexApi>("/portrait/index", inToken);
}

Task<> PortraitApiRepository::CheckSession(CancellationToken inToken)
{
    return PostLocked("/portrait/check_session", inToken);
}

}
