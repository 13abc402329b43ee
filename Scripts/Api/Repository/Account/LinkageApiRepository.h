#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct LinkageGuestApi;
struct LinkageTakeOverApi;
struct LinkageTakeOverCodeApi;
struct LinkageTakeOverConfirmApi;

// Accounts that move from one device to another.
class LinkageApiRepository {
public:
    static Task<LinkageGuestApi> Guest(std::string inDevice, CancellationToken inToken);
    // The id and password that the other device was given, then those of this one.
    static Task<LinkageTakeOverConfirmApi> TakeOverConfirm(std::string inLinkageId, std::string inLinkagePassword,
                                                           std::string inSpId, std::string inPassword,
                                                           std::string inDevice, std::string inLangId,
                                                           CancellationToken inToken);
    static Task<LinkageTakeOverApi> TakeOver(std::string inLinkageId, std::string inLinkagePassword, std::string inSpId,
                                             std::string inPassword, std::string inDevice, std::string inLangId,
                                             CancellationToken inToken);
    // On the old device.
    static Task<LinkageTakeOverCodeApi> TakeOverCode(std::string inSpId, std::string inPassword, std::string inDevice,
                                                     CancellationToken inToken);
};

}
