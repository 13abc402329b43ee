#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"

namespace Morvek {

struct MissionPopupArguments final : AbstractPopupArguments {
    explicit MissionPopupArguments(MissionCategory inFirstPageCategory) : FirstPageCategory(inFirstPageCategory) { }

    MissionCategory FirstPageCategory;
};

}
