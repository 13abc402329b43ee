#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

struct ItemApi;

// Items that are used at once.
class ItemApiRepository {
public:
    static Task<ItemApi> Use(int inItemId, CancellationToken inToken);
};

}
