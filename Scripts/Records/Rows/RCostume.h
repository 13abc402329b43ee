/*
 * Ties a costume type to the path of its asset and a change flag.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RCostume {
    int type = 0;
    bool change_flg = false;
    std::string asset_path_name;

    RECORD(RCostume, type, change_flg, asset_path_name)
};

}
