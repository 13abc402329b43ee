/*
 * Fetches the memory index through PostLocked and returns the reply without booking anything.
 */
#include "Scripts/Api/Repository/MemoryApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/MemoryApi.h"

namespace Morvek {

Task<MemoryApi> MemoryApiRepository::Index(CancellationToken inToken)
{
    return PostLocked<MemoryApi>("/memory/index", inToken);
}

}
