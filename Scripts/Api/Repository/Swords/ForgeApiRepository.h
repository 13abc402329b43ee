/*
 * Declares the forge's requests, from viewing it to dismantling swords. The record header is
 * included here, not just the type names, so callers can read the replies without including it
 * themselves. The slot index passed to a Start call is the one to pass later to the matching
 * Complete or Fast call.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/Items/ResourceType.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

// Forging swords, and taking them apart.
class ForgeApiRepository {
public:
    static Task<ForgeApi> Index(CancellationToken inToken);
    // The resources are taken by value because Start is a coroutine: its copy stays valid even if
    // the caller's dictionary is gone.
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
