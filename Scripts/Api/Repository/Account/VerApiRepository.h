#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct VerIndexApi;

// The first question of all: may this version play, and where are the servers?
class VerApiRepository {
public:
    static Task<VerIndexApi> Index(std::string inBaseUrl, std::string inDevice, std::string inAppVer,
                                   std::string inGameType, CancellationToken inToken);
};

}
