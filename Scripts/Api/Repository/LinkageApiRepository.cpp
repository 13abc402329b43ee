/*
 * Sends the requests for a guest and for taking over an account to the web server, by full address
 * rather than by the bare paths that other repositories pass. onWebServer builds the address,
 * PostLocked sends it with the form fields, and the reply goes to the caller without being booked.
 * The strings are taken by value, which is why they can be moved into the fields.
 */
#include "Scripts/Api/Repository/LinkageApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/LinkageApi.h"

namespace Morvek {

namespace {

// Joins the two with nothing between them; the paths below bring the leading slash. WwwUrl is read
// on each call, so a new value counts from the next request on.
std::string onWebServer(std::string_view inPath) { return Format("{}{}", RequestManager::Instance()->WwwUrl, inPath); }

}

Task<LinkageGuestApi> LinkageApiRepository::Guest(std::string inDevice, CancellationToken inToken)
{
    return PostLocked<LinkageGuestApi>(onWebServer("/sp/guest"), inToken, {{"device", std::move(inDevice)}});
}

// The linkage id and password go out as cooperation_id and cooperation_passwd, the other pair as
// sp_id and passwd. All six arguments are plain strings, so a swapped pair still compiles.
Task<LinkageTakeOverConfirmApi> LinkageApiRepository::TakeOverConfirm(std::string inLinkageId,
                                                                      std::string inLinkagePassword, std::string inSpId,
                                                                      std::string inPassword, std::string inDevice,
                                                                      std::string inLangId, CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverConfirmApi>(onWebServer("/sp/takeoverconf"), inToken,
                                                 {{"cooperation_id", std::move(inLinkageId)},
                                                  {"cooperation_passwd", std::move(inLinkagePassword)},
                                                  {"sp_id", std::move(inSpId)},
                                                  {"passwd", std::move(inPassword)},
                                                  {"device", std::move(inDevice)},
                                                  {"lang_id", std::move(inLangId)}});
}

// Sends the same six fields as TakeOverConfirm; only the address and the type of the reply differ.
Task<LinkageTakeOverApi> LinkageApiRepository::TakeOver(std::string inLinkageId, std::string inLinkagePassword,
                                                        std::string inSpId, std::string inPassword,
                                                        std::string inDevice, std::string inLangId,
                                                        CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverApi>(onWebServer("/sp/takeover"), inToken,
                                          {{"cooperation_id", std::move(inLinkageId)},
                                           {"cooperation_passwd", std::move(inLinkagePassword)},
                                           {"sp_id", std::move(inSpId)},
                                           {"passwd", std::move(inPassword)},
                                           {"device", std::move(inDevice)},
                                           {"lang_id", std::move(inLangId)}});
}

Task<LinkageTakeOverCodeApi> LinkageApiRepository::TakeOverCode(std::string inSpId, std::string inPassword,
                                                                std::string inDevice, CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverCodeApi>(
        onWebServer("/sp/takeovercode"), inToken,
        {{"sp_id", std::move(inSpId)}, {"passwd", std::move(inPassword)}, {"device", std::move(inDevice)}});
}

}
