/*
 * Sends the requests for a guest account and for issuing, confirming and using a take-over code to
 * the web server instead of the game server. Each function builds a full address and a form and
 * hands both to PostLocked, which blocks touches until the typed reply is in. Nothing of a reply
 * is stored here, so the caller must keep what it needs.
 */
#include "Scripts/Api/Repository/Account/LinkageApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Account/LinkageApi.h"

namespace Morvek {

namespace {

// Gives a full address, because Post looks for "://" and puts anything without it behind the game
// server's address. WwwUrl is read anew at each call and must hold the scheme.
std::string onWebServer(std::string_view inPath) { return Format("{}{}", RequestManager::Instance()->WwwUrl, inPath); }

// TakeOverConfirm and TakeOver share this form, so both send the same six fields and differ only
// in path and reply type. A field added here reaches both.
Form takeOverForm(const std::string& inLinkageId, const std::string& inLinkagePassword, const std::string& inSpId,
                  const std::string& inPassword, const std::string& inDevice, const std::string& inLangId)
{
    return {{"cooperation_id", inLinkageId},
            {"cooperation_passwd", inLinkagePassword},
            {"sp_id", inSpId},
            {"passwd", inPassword},
            {"device", inDevice},
            {"lang_id", inLangId}};
}

}

Task<LinkageGuestApi> LinkageApiRepository::Guest(std::string inDevice, CancellationToken inToken)
{
    return PostLocked<LinkageGuestApi>(onWebServer("/sp/guest"), inToken, {{"device", std::move(inDevice)}});
}

Task<LinkageTakeOverConfirmApi> LinkageApiRepository::TakeOverConfirm(std::string inLinkageId,
                                                                      std::string inLinkagePassword, std::string inSpId,
                                                                      std::string inPassword, std::string inDevice,
                                                                      std::string inLangId, CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverConfirmApi>(
        onWebServer("/sp/takeoverconf"), inToken,
        takeOverForm(inLinkageId, inLinkagePassword, inSpId, inPassword, inDevice, inLangId));
}

Task<LinkageTakeOverApi> LinkageApiRepository::TakeOver(std::string inLinkageId, std::string inLinkagePassword,
                                                        std::string inSpId, std::string inPassword,
                                                        std::string inDevice, std::string inLangId,
                                                        CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverApi>(
        onWebServer("/sp/takeover"), inToken,
        takeOverForm(inLinkageId, inLinkagePassword, inSpId, inPassword, inDevice, inLangId));
}

Task<LinkageTakeOverCodeApi> LinkageApiRepository::TakeOverCode(std::string inSpId, std::string inPassword,
                                                                std::string inDevice, CancellationToken inToken)
{
    return PostLocked<LinkageTakeOverCodeApi>(
        onWebServer("/sp/takeovercode"), inToken,
        {{"sp_id", std::move(inSpId)}, {"passwd", std::move(inPassword)}, {"device", std::move(inDevice)}});
}

}
