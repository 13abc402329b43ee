#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct SupplyAddExpApi;
struct SupplyApi;
struct SupplyInjectApi;
struct SupplyRecoverApi;
struct SupplyRepairApi;

// Items that swords use up. The target is a sword by its serial id, or a party by its place.
class SupplyApiRepository {
public:
    static Task<SupplyApi> Supply(int inTargetId, bool inIsSingle, CancellationToken inToken);
    // From fatigue.
    static Task<SupplyRecoverApi> Recover(int inTargetId, int inConsumableId, bool inIsSingle,
                                          CancellationToken inToken);
    static Task<SupplyAddExpApi> AddExp(int inSerialId, int inConsumableId, int inNum, CancellationToken inToken);
    // Against burnout.
    static Task<SupplyInjectApi> Inject(int inSerialId, int inConsumableId, CancellationToken inToken);
    static Task<SupplyRepairApi> Repair(PartyPlace inParty, int inConsumableId, CancellationToken inToken);
};

}
