#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Api/Repository/Records/Swords/ForgeApi.h"
#include "Scripts/Common/Engine.h"
#include "Scripts/Common/PlayerState/Items/ResourceType.h"

namespace Morvek {

// Forging swords, and taking them apart.
class ForgeApiRepository {
public:
    static Task<ForgeApi> Index(CancellationToken inToken);
    static Task<ForgeStartApi> Start(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                                     ForgeResources inSelectResourceDic, int inMileageEventId,
                                     CancellationToken inToken);
    static Task<ForgeStartMultipleApi> StartMultiple(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                                                     ForgeResources inSelectResourceDic, int inMileageEventId,
                                                     CancellationToken inToken);
    static Task<ForgeCompleteApi> Complete(int inSlotIndex, CancellationToken inToken);
    static Task<ForgeCompleteMultupleApi> CompleteMultuple(int inSlotIndex, CancellationToken inToken);
    static Task<ForgeFastApi> Fast(int inSlotIndex, CancellationToken inToken); // done at once
    static Task<ForgeFastMultipleApi> FastMultiple(int inSlotIndex, CancellationToken inToken);
    static Task<SwordDismantleApi> ForgeDismantle(const std::vector<int>& inSwordList, CancellationToken inToken);
};

}
