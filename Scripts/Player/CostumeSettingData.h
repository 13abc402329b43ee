/*
 * Carries one outfit's state from a record or a JSON tree to the code that picks the secretary's
 * picture.
 */
#pragma once

#include "Scripts/Records/Rows/RCostume.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// One outfit of the secretary.
struct CostumeSettingData {
    CostumeSettingData() = default;
    explicit CostumeSettingData(const RCostume& inCostume);
    explicit CostumeSettingData(const JsonValue& inCostume);

    void SetSeriousDamageFlg(bool inIsSeriousDamage) { IsSeriousDamage = inIsSeriousDamage; }

    int Type = 0;
    bool ChangeFlg = false; // it replaces the normal look
    std::string AssetPathName;
    // PlayerData::SetCostume derives it from the secretary's health after construction.
    bool IsSeriousDamage = false;
};

}
