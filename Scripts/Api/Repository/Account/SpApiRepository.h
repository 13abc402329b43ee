#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct SpGuestApi;

// Accounts of players who have none yet.
class SpApiRepository {
public:
    static Task<SpGuestApi> Guest(std::string inBaseUrl, std::string inDevice, CancellationToken inToken);
};

}
