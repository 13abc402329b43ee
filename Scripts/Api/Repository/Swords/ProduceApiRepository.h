#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/Items/ResourceType.h"

namespace Morvek {

struct ProduceApi;
struct ProduceContinueApi;
struct ProduceDestroyApi;
struct ProduceStartApi;

// Making soldiers, and sending them home. The amounts are those of one attempt; a consumable id of 0 is none.
class ProduceApiRepository {
public:
    static Task<ProduceApi> Index(CancellationToken inToken);
    static Task<ProduceStartApi> Start(const ForgeResources& inResources, int inConsumableId,
                                       CancellationToken inToken);
    // Ten attempts, which take one such item.
    static Task<ProduceContinueApi> Continue(ForgeResources inResources, int inConsumableId, CancellationToken inToken);
    static Task<ProduceDestroyApi> Destroy(const std::vector<int>& inSerialIds, CancellationToken inToken);
};

}
