#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct MemoryApi;

// The stories that the player may see again.
class MemoryApiRepository {
public:
    static Task<MemoryApi> Index(CancellationToken inToken);
};

}
