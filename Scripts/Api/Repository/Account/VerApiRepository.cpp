/*
 * Asks a server for version information with touches blocked. The base address must hold its
 * scheme, or Post would put it behind the game server's address.
 */
#include "Scripts/Api/Repository/Account/VerApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

Task<VerIndexApi> VerApiRepository::Index(std::string inBaseUrl, std::string inDevice, std::string inAppVer,
                                          std::string inGameType, CancellationToken inToken)
{
    return PostLocked<VerIndexApi>(
        inBaseUrl + "/ver/index", inToken,
        {{"device", std::move(inDevice)}, {"app_ver", std::move(inAppVer)}, {"game_type", std::move(inGameType)}});
}

}
