#pragma once

#include "Scripts/System/SceneArguments.h"

namespace Morvek {

// Also the numbers of the tab bar's buttons.
enum class FurnitureTabType { Settings, Shop, Exchange };

struct FurnitureSceneArguments final : SceneArguments {
    explicit FurnitureSceneArguments(FurnitureTabType inTabType) : TabType(inTabType) { }

    const FurnitureTabType TabType;
};

}
