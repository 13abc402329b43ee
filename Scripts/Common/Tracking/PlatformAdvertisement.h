#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct AdvertisingIdResult {
    std::string AdvertisingId; // empty when tracking isn't allowed
    bool IsChanged = false;    // since the last request
    bool IsTrackingEnabled = true;
};

// The identifier that advertisers know this device by, if its owner lets them.
class PlatformAdvertisement {
public:
    static constexpr const char* AD_ID_KEY = "adv_id";

    // One request at a time; others wait for their turn.
    static Task<AdvertisingIdResult> RequestAdvertisement(CancellationToken inToken);
    static void SaveNewAdvertisingId(const std::string& inIdentifier);
    // As the last request found it.
    static bool IsAdvertisingIdChanged();
};

}
