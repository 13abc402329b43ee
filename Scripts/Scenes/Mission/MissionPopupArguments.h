/*
 * Carries the one thing that the opener of the mission popup decides: the category whose page
 * comes first.
 */
#pragma once

#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Morvek {

struct MissionPopupArguments final : AbstractPopupArguments {
    explicit MissionPopupArguments(MissionCategory inFirstPageCategory) : FirstPageCategory(inFirstPageCategory) { }

    MissionCategory FirstPageCategory;
};

}
