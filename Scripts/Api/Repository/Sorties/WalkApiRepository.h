/*
 * Declares the walk mode's requests as static functions that return a Task, so there is no object
 * to create and no state of its own to keep. The position is passed in by the caller for the pin
 * and log calls.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Naming these types is enough to declare the functions. A caller that reads a reply needs their
// full definitions from WalkApi.h.
struct WalkCheckMaintenanceApi;
struct WalkHatchApi;
struct WalkIndexApi;
struct WalkLogApi;
struct WalkMissionApi;
struct WalkPinApi;
struct WalkPinSparrowApi;
struct WalkRehatchableAPI;
struct WalkSecretaryApi;

// The walk mode, which knows where the player is.
class WalkApiRepository {
public:
    // Taken from the local count after a successful pin. It is not part of the request, which
    // names only the item.
    static constexpr int PIN_ITEM_USE_COUNT = 1;

    static Task<WalkIndexApi> Index(CancellationToken inToken);
    static Task<WalkMissionApi> Mission(CancellationToken inToken);
    static Task<WalkSecretaryApi> Secretary(CancellationToken inToken);
    static Task<WalkPinApi> Pin(double inLat, double inLng, int inItemId, CancellationToken inToken); // 0 for no item
    static Task<WalkPinSparrowApi> PinSparrow(double inLat, double inLng, int inItemId, CancellationToken inToken);
    // None when it didn't arrive: the next one will.
    static Task<std::optional<WalkLogApi>> Log(double inLat, double inLng, double inDirection, bool inLockLocation,
                                               int inAccessCount, int inCacheHitCount, CancellationToken inToken);
    static Task<WalkHatchApi> Hatch(CancellationToken inToken);
    static Task<WalkRehatchableAPI> Rehatchable(int inItemId, CancellationToken inToken);
    static Task<WalkCheckMaintenanceApi> CheckMaintenance(CancellationToken inToken);
};

}
