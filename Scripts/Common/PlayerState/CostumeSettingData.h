#pragma once

#include "Scripts/Api/Repository/Records/RCostume.h"

namespace Morvek {

// One outfit of the secretary.
struct CostumeSettingData {
    int Type = 0;
    bool ChangeFlg = false; // it replaces the normal look
    std::string AssetPathName;
    bool IsSeriousDamage = false;
};

}
