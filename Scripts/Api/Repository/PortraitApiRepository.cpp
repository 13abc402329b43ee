/*
 * Sends the portrait requests through PostLocked; the index reply is left to the caller to read,
 * and the session check returns no value.
 */
#include "Scripts/Api/Repository/PortraitApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/PortraitIndexApi.h"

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
