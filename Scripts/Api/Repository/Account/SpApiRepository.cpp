/*
 * Requests a guest account from the server whose address the caller passes in, with touches
 * blocked until the reply.
 */
#include "Scripts/Api/Repository/Account/SpApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Account/LinkageApi.h"

namespace Morvek {

Task<SpGuestApi> SpApiRepository::Guest(std::string inBaseUrl, std::string inDevice, CancellationToken inToken)
{
    return PostLocked<SpGuestApi>(inBaseUrl + "/sp/guest", inToken, {{"device", std::move(inDevice)}});
}

}
