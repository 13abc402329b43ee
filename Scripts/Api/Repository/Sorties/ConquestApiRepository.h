/*
 * Declares the expedition requests, to be awaited for their replies. Start takes a PartyPlace and
 * sends its number, while the calls for a party already under way take the PartyNumber itself. The
 * replies are only declared here, so reading one needs its record header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

struct ConquestApi;
struct ConquestCancelApi;
struct ConquestCompleteApi;
struct ConquestSkyrocketApi;
struct ConquestStartApi;

// Expeditions.
class ConquestApiRepository {
public:
    static Task<ConquestApi> Conquest(CancellationToken inToken);
    static Task<ConquestStartApi> Start(int inFieldId, PartyPlace inParty, CancellationToken inToken);
    static Task<ConquestSkyrocketApi> Skyrocket(PartyNumber inParty, CancellationToken inToken); // home at once
    static Task<ConquestCancelApi> Cancel(PartyNumber inParty, CancellationToken inToken);
    static Task<ConquestCompleteApi> Complete(PartyNumber inParty, CancellationToken inToken);
};

}
