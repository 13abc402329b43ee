/*
 * Copies a costume's settings out of a reply, given either as a record or as JSON.
 */
#include "Scripts/Player/CostumeSettingData.h"

#include "Engine/Data/JsonValue.h"

namespace Morvek {

CostumeSettingData::CostumeSettingData(const RCostume& inCostume)
    : Type(inCostume.type), ChangeFlg(inCostume.change_flg), AssetPathName(inCostume.asset_path_name)
{
}

// Converts to the record and delegates, so the fields are mapped in one place only.
CostumeSettingData::CostumeSettingData(const JsonValue& inCostume) : CostumeSettingData(inCostume.To<RCostume>()) { }

}
