#pragma once

#include "Scripts/Records/Sorties/ControllerRaid.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

struct RaidTimeOfDayCommon {
    // The battlefront at that hour; noon for one that there isn't.
    static std::string Get3DPrefabPath(TimeOfDay inTimeOfDay)
    {
        static constexpr const char* NAMES[] {"Noon", "Morning", "Noon", "Evening", "Night"};
        const auto hour = size_t(inTimeOfDay);
        return AssetPathUtil::GetAssetbundleEventMajorPath(
            Format("RaidServers{}", NAMES[hour < std::size(NAMES) ? hour : 0]), AssetPathUtil::TypeEnum::prefab,
            "QuestTop");
    }

    // The banners of the castles that fight together.
    static std::string GetServerPlanesPath()
    {
        return AssetPathUtil::GetAssetbundleEventMajorPath("Models/Servers/texture/ServerPlanes",
                                                           AssetPathUtil::TypeEnum::spriteatlas, "QuestTop");
    }
};

}
