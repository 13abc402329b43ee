/*
 * Gives story scenes the paths of their effect prefabs and particles as compile-time strings,
 * complete but for an extension, in structs that need no instance.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek::AssetData::Adv {

struct Kneel {
    static constexpr std::string_view ADV_PREFAB = "AdvEffects/Kneel/AdvKneel";
    static constexpr std::string_view START_PARTICLE = "AdvEffects/Kneel/KneelStartParticle";
    static constexpr std::string_view END_PARTICLE = "AdvEffects/Kneel/KneelEndParticle";
};
struct Omikuji {
    static constexpr std::string_view OMIKUJI_PREFAB = "AdvEffects/Omikuji/Omikuji";
};

}
