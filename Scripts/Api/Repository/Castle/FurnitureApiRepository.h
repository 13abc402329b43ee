/*
 * Declares the requests that list, set and buy furniture, all static. Replies are forward
 * declared, so reading one takes its record header.
 */
#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct FurnitureApi;
struct FurnitureBuyApi;
struct FurnitureBuySeasonApi;
struct FurnitureSettingApi;

// The furniture of the room.
class FurnitureApiRepository {
public:
    // Sent as "set" with each Setting request; this class offers no call that sends another value.
    static constexpr int SETTING_PARAM = 1;

    static Task<FurnitureApi> Index(CancellationToken inToken);
    static Task<FurnitureSettingApi> Setting(int inFurnitureId, CancellationToken inToken);
    static Task<FurnitureBuyApi> Buy(int inFurnitureShopId, CancellationToken inToken);
    static Task<FurnitureBuySeasonApi> BuySeason(int inSeasonId, int inExchangeId, CancellationToken inToken);
};

}
