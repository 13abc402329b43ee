#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/System/Requests/FormFields.h"

namespace Morvek {

struct LoginEventBonusApi;
struct LoginIndexApi;
struct LoginSecondApi;
struct LoginStartApi;

// The three steps of the login: the web server, the game server, and the state of the player.
class LoginApiRepository {
public:
    static Task<LoginIndexApi> SpToWww(std::string inSpId, std::string inPasswd, std::string inDevice,
                                       std::string inLangId, CancellationToken inToken);
    static Task<LoginSecondApi> SpToApp(std::string inSpId, std::string inPassword, std::string inDevice,
                                        std::string inAppVer, std::string inLangId, CancellationToken inToken);
    static Task<LoginStartApi> Start(CancellationToken inToken);
    // With headers that describe the device.
    static Task<LoginStartApi> Start(FormFields inHeaderParam, CancellationToken inToken);

    static Task<LoginEventBonusApi> EventBonus(int inSelectId, CancellationToken inToken); // draws the fortune
};

}
