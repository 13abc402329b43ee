/*
 * Posts to /memory/index through PostLocked and hands the reply on without booking anything
 * locally.
 */
#include "Scripts/Api/Repository/Stories/MemoryApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Stories/MemoryApi.h"

namespace Morvek {

Task<MemoryApi> MemoryApiRepository::Index(CancellationToken inToken)
{
    return PostLocked<MemoryApi>("/memory/index", inToken);
}

}
