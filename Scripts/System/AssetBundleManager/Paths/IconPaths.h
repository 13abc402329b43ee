#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

// An atlas of equipment icons: one of AssetData::Common::Icon at a size level.
inline std::string IconAtlasPath(std::string_view inPattern, int inLevel)
{
    return AssetPathUtil::GetAssetbundleIconPath(Format(inPattern, inLevel), AssetPathUtil::TypeEnum::spriteatlas);
}

}
