#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ConquestApi;
struct ConquestCancelApi;
struct ConquestCompleteApi;
struct ConquestSkyrocketApi;
struct ConquestStartApi;

// Expeditions. A party that leaves is named by its place from 0, one that is away by its number from 1.
class ConquestApiRepository {
public:
    static Task<ConquestApi> Conquest(CancellationToken inToken);
    static Task<ConquestStartApi> Start(int inFieldId, int inPartyId, CancellationToken inToken);
    static Task<ConquestSkyrocketApi> Skyrocket(int inPartyNo, CancellationToken inToken); // home at once
    static Task<ConquestCancelApi> Cancel(int inPartyNo, CancellationToken inToken);
    static Task<ConquestCompleteApi> Complete(int inPartyNo, CancellationToken inToken);
};

}
